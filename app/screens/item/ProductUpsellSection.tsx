/*
 * Lists the suggested products of an item as cards, each with a price, calories, a picture and an
 * amount that can be changed on the spot. The quantities live in the item: a press calls
 * changeAddonQuantity, and the new quantity comes back through suggestedProducts. Prices are taken
 * from foreseeBasket by the position of the card, so the cards must keep the order of that list.
 * With no suggestions nothing is drawn, not even the title.
 */
import { View } from 'react-native'
import { useSelector } from 'react-redux'
import { ProductAmount } from '../../components/basket/ProductAmount'
import { FormattedMoneyText } from '../../components/FormattedMoneyText'
import { Text } from '../../components/Text'
import { useTranslateText } from '../../contexts/locale'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { useCountryPrice } from '../../hooks/useCountryPrice'
import { getLocalisedNumber } from '../../i18n/numbers'
import { Picture } from '../../platform/Picture'
import type { RootState } from '../../state/rootReducer'
import { text } from '../../theme/text'
import { screenWidth } from '../../utils/layoutSizes'
import { useCaloriesUnit } from './facts'
import { foreseeBasket } from './foreseeBasket'
import type { AddOn, Item } from './useItem'

/** What goes well with the dish. Each becomes a line of its own. */
export function ProductUpsellSection({ item }: { item: Item }) {
  const { t } = useTranslateText()
  const styles = useUpsellStyles()
  // This stands after the hooks on purpose: returning before them would change the number of hooks
  // between renders when suggestions appear or vanish.
  if (item.suggestedProducts.length === 0) return null
  return (
    <View style={styles.section}>
      <Text accessibilityRole="header" style={styles.title}>
        {t('itemScreen.tryItWith')}
      </Text>
      {item.suggestedProducts.map((product, place) => (
        <UpsellCard key={product.id} item={item} product={product} place={place} />
      ))}
    </View>
  )
}

/**
 * The place is the index in suggestedProducts and serves to find the price, while the key and the
 * quantity changes go by the id. Sorting or filtering the cards before numbering them would put
 * prices on the wrong products.
 */
function UpsellCard({ item, product, place }: { item: Item; product: AddOn; place: number }) {
  const { locale } = useTranslateText()
  const styles = useUpsellStyles()
  // Calories are rounded up when shown, so 120.2 reads as 121, and missing ones count as 0. The
  // quantity also decides the look: from 1 on the card takes the chosen border and background.
  const { id, name, calories, transparentImageUrl, quantity } = product
  // The price comes from the foreseen basket, which is worked out from the whole item, rather than
  // from the product itself.
  const price = useSelector((state: RootState) => foreseeBasket(state, item).addOnPrices[place])
  const money = useCountryPrice(price, locale)
  const unit = useCaloriesUnit()
  return (
    <View role="group" aria-label={name} style={[styles.card, quantity > 0 && styles.chosen]}>
      <View style={styles.words}>
        <Text numberOfLines={1} style={styles.name}>
          {name}
        </Text>
        <View style={styles.facts}>
          <FormattedMoneyText formattedTotal={money} style={styles.text} />
          <Text style={styles.text}>{`. ${getLocalisedNumber(Math.ceil(calories ?? 0), locale)} ${unit}`}</Text>
        </View>
        <ProductAmount
          circleFill
          newIPPDesign
          minimumQuantity={0}
          quantity={quantity}
          onReduce={() => item.changeAddonQuantity(id, -1)}
          onAdd={() => item.changeAddonQuantity(id, 1)}
        />
      </View>
      <View style={styles.picture}>{!!transparentImageUrl && <Picture fit="contain" uri={transparentImageUrl} />}</View>
    </View>
  )
}

/**
 * The side of the square picture, worked out once when the module loads. A screen width of 360
 * gives (360 - 60) / 2.5 = 120.
 */
const PICTURE = (screenWidth - 60) / 2.5

/**
 * The chosen style comes after card in the style array, so its border and background colours win
 * while the layout stays the same. The words take all the width beside the picture, which is why a
 * long name is cut to one line.
 */
const useUpsellStyles = createPaletteStyles(palette => ({
  section: { gap: 12 },
  title: { ...text.name, color: palette.maroon },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
    padding: 12,
    borderWidth: 1,
    borderRadius: 20,
    borderColor: palette.dullWhite,
    backgroundColor: palette.white,
  },
  chosen: { borderColor: palette.deepRed, backgroundColor: palette.tarvenRed03 },
  words: { flex: 1, gap: 8 },
  name: { ...text.name, color: palette.maroon },
  facts: { flexDirection: 'row', flexWrap: 'wrap' },
  text: { ...text.body, color: palette.secondaryText },
  picture: { width: PICTURE, height: PICTURE },
}))
