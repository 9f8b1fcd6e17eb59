import { View } from 'react-native'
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
  if (before === undefined) return <PlainText style={styles.price}>{shown}</PlainText>
  return (
    <View style={styles.prices}>
      <PlainText style={styles.old}>{old}</PlainText>
      <PlainText style={styles.changed}>{shown}</PlainText>
    </View>
  )
}

const useLinePriceStyles = createPaletteStyles(palette => ({
  prices: {
    flexDirection: 'row',
    // In large letters one stands below the other, or no room would be left for the words of the dish.
    flexWrap: 'wrap',
    justifyContent: 'flex-end',
    alignItems: 'baseline',
    columnGap: 6,
    maxWidth: 0.32 * screenWidth,
  },
  price: { ...text.row, lineHeight: 23, color: palette.deepRed },
  old: { ...text.body, color: palette.secondaryText, textDecorationLine: 'line-through' },
  changed: { ...text.row, ...text.bold, lineHeight: 23, color: palette.deepRed },
}))
