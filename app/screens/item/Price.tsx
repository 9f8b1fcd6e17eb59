import type { ComponentProps } from 'react'
import { View } from 'react-native'
import { useSelector } from 'react-redux'
import { FormattedMoneyText } from '../../components/FormattedMoneyText'
import { useTranslateText } from '../../contexts/locale'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { useCountryPrice } from '../../hooks/useCountryPrice'
import type { RootState } from '../../state/rootReducer'
import { text } from '../../theme/text'
import { foreseeBasket } from './foreseeBasket'
import type { Item } from './useItem'

type Props = { item: Item } & Pick<ComponentProps<typeof FormattedMoneyText>, 'style' | 'currencySymbolFontSize'>

/** What one piece would cost now. Once an offer counts, the old price stands below. */
export function Price({ item, ...look }: Props) {
  const { locale } = useTranslateText()
  const styles = usePriceStyles()
  const { price } = item.variationItem
  const charged = useSelector((state: RootState) => foreseeBasket(state, item).price)
  const money = useCountryPrice(charged, locale)
  const before = useCountryPrice(price, locale)
  return (
    <View style={styles.prices}>
      <FormattedMoneyText formattedTotal={money} {...look} />
      {charged !== price && <FormattedMoneyText lineThrough formattedTotal={before} style={styles.old} />}
    </View>
  )
}

const usePriceStyles = createPaletteStyles(palette => ({
  prices: { alignItems: 'flex-end' },
  old: { ...text.row, color: palette.secondaryText },
}))
