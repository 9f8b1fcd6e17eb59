import { useWindowDimensions, View } from 'react-native'
import { useTranslateText } from '../../contexts/locale'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { useCountryPrice } from '../../hooks/useCountryPrice'
import { text } from '../../theme/text'
import { screenWidth } from '../../utils/layoutSizes'
import { PlainText } from '../PlainText'

type Props = {
  amount: number
  before?: number
  /** Where it isn't the chosen one. */
  countryCode?: string
}

/** What a line costs, and struck through what it cost before, where that is another amount. Without currency. */
export function LinePrice({ amount, before, countryCode }: Props) {
  const { locale } = useTranslateText()
  const styles = useLinePriceStyles()
  const shown = useCountryPrice(amount, locale, true, countryCode).amount
  const old = useCountryPrice(before, locale, true, countryCode).amount
  // In large letters two prices beside one another would leave no room for the name of the dish.
  const isNarrow = screenWidth / useWindowDimensions().fontScale < 200
  if (before === undefined) return <PlainText style={styles.price}>{shown}</PlainText>
  return (
    <View style={[styles.prices, isNarrow && styles.stackedPrices]}>
      <PlainText style={styles.old}>{old}</PlainText>
      <PlainText style={styles.changed}>{shown}</PlainText>
    </View>
  )
}

const useLinePriceStyles = createPaletteStyles(palette => ({
  prices: { flexDirection: 'row', alignItems: 'baseline', gap: 6 },
  stackedPrices: { flexDirection: 'column', alignItems: 'flex-end', gap: 0 },
  price: { ...text.row, lineHeight: 23, color: palette.deepRed },
  old: { ...text.body, color: palette.secondaryText, textDecorationLine: 'line-through' },
  changed: { ...text.row, ...text.bold, lineHeight: 23, color: palette.deepRed },
}))
