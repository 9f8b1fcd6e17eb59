/*
 * Draws the name, price and description of the dish together with its order controls in one block.
 * A single discount flag, read from the store by the id of item.variationItem, steers three
 * places: the DiscountSection on top, the old price under the new one and the Offer at the bottom.
 * Price works out the amounts, while Offer compares the configured subtotal with the minimum
 * basket value. The props besides item go on to OrderControls as they came.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { useSelector } from 'react-redux'
import { OfferGoal } from '../../components/basket/OfferGoal'
import { FormattedMoneyText } from '../../components/FormattedMoneyText'
import { pageTitle } from '../../components/pageTitle'
import { Text } from '../../components/Text'
import { getReach, Touchable } from '../../components/Touchable'
import { useTranslateText } from '../../contexts/locale'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { useCountryPrice } from '../../hooks/useCountryPrice'
import { getAllDiscountsObject, getProductDiscountedPrice, isDiscountableId } from '../../selectors/discounts'
import type { RootState } from '../../state/rootReducer'
import { text } from '../../theme/text'
import type { Product } from '../../types/catalogue'
import { DiscountSection } from './DiscountSection'
import { OrderControls } from './OrderControls'
import type { PageProps } from './ProductPage'
import { getConfiguredSubtotal } from './total'

/** The head of the new page, which stays in sight: what it is, what it costs, and the way into the basket. */
export function ProductOrderControls({
  item,
  ...order
}: Pick<PageProps, 'item' | 'lineId' | 'isReady' | 'onButtonPress'>) {
  const styles = useProductOrderControlsStyles()
  // Only the length of the description hangs on this: one line while false, the whole text while
  // true. It is also told to screen readers through aria-expanded.
  const [isExpanded, setIsExpanded] = useState(false)
  const { id, name, description } = item.variationItem
  // Price takes this flag as a prop instead of asking the store again, so the notice, the struck
  // out price and the offer come and go together.
  const isDiscounted = useSelector((state: RootState) => isDiscountableId(state, id))
  return (
    <View style={styles.block}>
      {isDiscounted && <DiscountSection productId={id} />}
      <View style={styles.titleRow}>
        <Text {...pageTitle} style={styles.name}>
          {name}
        </Text>
        <Price product={item.variationItem} isDiscounted={isDiscounted} />
      </View>
      {!!description && (
        <Touchable
          pressedLook="faded"
          reach={getReach(21)}
          aria-expanded={isExpanded}
          onPress={() => setIsExpanded(!isExpanded)}
        >
          <Text numberOfLines={isExpanded ? undefined : 1} style={styles.description}>
            {description}
          </Text>
        </Touchable>
      )}
      <OrderControls newIPPDesign item={item} {...order} />
      {isDiscounted && <Offer item={item} lineId={order.lineId} />}
    </View>
  )
}

/** With an offer the old price stands below the new one. */
function Price({ product: { id, price }, isDiscounted }: { product: Product; isDiscounted: boolean }) {
  const { locale } = useTranslateText()
  const styles = useProductOrderControlsStyles()
  // Without a discount the selector hands back the plain price, so shown and before come from the
  // same number and only shown is drawn. With one, a price of 40 discounted to 30 gives 30 in the
  // large style and 40 struck through below it.
  const offer = useSelector((state: RootState) => (isDiscounted ? getProductDiscountedPrice(state, id, price) : price))
  const shown = useCountryPrice(offer, locale)
  // This runs even when the old price is not drawn, because a hook may not be called
  // conditionally.
  const before = useCountryPrice(price, locale)
  return (
    <View style={styles.prices}>
      <FormattedMoneyText formattedTotal={shown} style={styles.price} currencySymbolFontSize={20} />
      {isDiscounted && <FormattedMoneyText lineThrough formattedTotal={before} style={styles.oldPrice} />}
    </View>
  )
}

/** Why the button may ask for more than the price above. */
function Offer({ item, lineId }: Pick<PageProps, 'item' | 'lineId'>) {
  const { id, name } = item.variationItem
  // The line id is added to a copy of the item, so the subtotal is that of the line as it is
  // configured now. It can differ from the price in the head, which is worked out from the
  // product's own price.
  const subtotal = useSelector((state: RootState) => getConfiguredSubtotal(state, { ...item, lineId }))
  // With a minimum of 50 and a subtotal of 35, OfferGoal gets target 50 and total 35. No entry for
  // the id, or a minimum of 0, draws nothing.
  const target = useSelector((state: RootState) => getAllDiscountsObject(state)[id]?.minBasketValue)
  return target ? <OfferGoal target={target} total={subtotal} title={name} /> : null
}

/**
 * The name takes the width that the prices leave over, and a long name breaks into lines within
 * it. The prices form a column aligned to the end, so the old and the new one share an edge.
 */
const useProductOrderControlsStyles = createPaletteStyles(palette => ({
  block: { gap: 12, paddingHorizontal: 20, paddingVertical: 12 },
  titleRow: { flexDirection: 'row', alignItems: 'flex-start', justifyContent: 'space-between', gap: 12 },
  name: { ...text.headline, flex: 1, lineHeight: 29, color: palette.maroon },
  prices: { alignItems: 'flex-end' },
  price: { ...text.figure, color: palette.deepRed },
  oldPrice: { ...text.row, color: palette.secondaryText },
  description: { ...text.body, color: palette.secondaryText },
}))
