/*
 * Draws the name, price and description of the dish in one padded block, and leaves room for
 * children below them. The id of item.variationItem decides through isDiscountableId whether a
 * DiscountSection opens the block and an Offer closes it. The Offer sets the subtotal from
 * foreseeBasket against the minimum basket value of the discount. Apart from the expanded
 * description, the block keeps no state of its own: the rest comes from item and the store.
 */
import { useState, type ReactNode } from 'react'
import { View } from 'react-native'
import { useSelector } from 'react-redux'
import { OfferGoal } from '../../components/basket/OfferGoal'
import { pageTitle } from '../../components/pageTitle'
import { Text } from '../../components/Text'
import { getReach, Touchable } from '../../components/Touchable'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { useHasLargeLetters } from '../../hooks/useHasLargeLetters'
import { getAllDiscountsObject, isDiscountableId } from '../../selectors/discounts'
import type { RootState } from '../../state/rootReducer'
import { text } from '../../theme/text'
import { DiscountSection } from './DiscountSection'
import { foreseeBasket } from './foreseeBasket'
import { Price } from './Price'
import type { Item } from './useItem'

/** What the dish of the new page is and costs. The way into the basket may stand in it. */
export function ProductHead({ item, children }: { item: Item; children?: ReactNode }) {
  const styles = useProductHeadStyles()
  // The description starts cut to one line and each press flips it. An empty description draws no
  // pressable row, so no gap is left for it.
  const [isExpanded, setIsExpanded] = useState(false)
  const { id, name, description } = item.variationItem
  // In large letters a long word would break beside the price.
  const isWrapped = useHasLargeLetters()
  const isDiscounted = useSelector((state: RootState) => isDiscountableId(state, id))
  return (
    <View style={styles.block}>
      {isDiscounted && <DiscountSection productId={id} />}
      <View style={[styles.titleRow, isWrapped && styles.wrapped]}>
        <Text {...pageTitle} style={[styles.name, !isWrapped && styles.narrow]}>
          {name}
        </Text>
        <Price item={item} style={styles.price} currencySymbolFontSize={20} />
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
      {children}
      {isDiscounted && <Offer item={item} />}
    </View>
  )
}

/** Why the price above is still the full one. */
function Offer({ item }: { item: Item }) {
  const { id, name } = item.variationItem
  // The goal is measured against the basket as foreseeBasket works it out for this item, not
  // against the price of the dish alone.
  const subtotal = useSelector((state: RootState) => foreseeBasket(state, item).subtotal)
  // Without a discount entry for the id the target is undefined, and both that and a minimum of 0
  // draw nothing.
  const target = useSelector((state: RootState) => getAllDiscountsObject(state)[id]?.minBasketValue)
  return target ? <OfferGoal target={target} total={subtotal} title={name} /> : null
}

/**
 * The narrow style is left out while the row wraps. Its flexBasis of 0 would count the name as
 * having no width, so the price would always seem to fit beside it and would not move to the next
 * line.
 */
const useProductHeadStyles = createPaletteStyles(palette => ({
  block: { gap: 12, paddingHorizontal: 20, paddingVertical: 12 },
  titleRow: { flexDirection: 'row', alignItems: 'flex-start', justifyContent: 'space-between', gap: 12 },
  wrapped: { flexWrap: 'wrap' },
  name: { ...text.headline, flexShrink: 1, lineHeight: 29, color: palette.maroon },
  narrow: { flexGrow: 1, flexBasis: 0 },
  price: { ...text.figure, color: palette.deepRed },
  description: { ...text.body, color: palette.secondaryText },
}))
