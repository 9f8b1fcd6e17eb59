import { View, type TextStyle } from 'react-native'
import { useTranslateText } from '../../contexts/locale'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { useCountryPrice } from '../../hooks/useCountryPrice'
import { text } from '../../theme/text'
import { FormattedMoneyText } from '../FormattedMoneyText'
import { Text } from '../Text'

type Props = {
  rowTitle: string
  /** In minor units. */
  rowValue: number | undefined
  rowTitleStyle?: TextStyle
  rowValueStyle?: TextStyle
  hideCurrency?: boolean
  /** Money that comes off. */
  negative?: boolean
  /** Of the order; without one the chosen country's. */
  countryCode?: string
}

/** A line of the totals: what for, and how much. */
export function OrderRow({
  rowTitle,
  rowValue,
  rowTitleStyle,
  rowValueStyle,
  hideCurrency = false,
  negative = false,
  countryCode,
}: Props) {
  const { locale } = useTranslateText()
  const styles = useOrderRowStyles()
  const price = useCountryPrice(rowValue, locale, hideCurrency, countryCode)
  return (
    <View style={styles.row}>
      <Text style={[styles.title, rowTitleStyle]}>{rowTitle}</Text>
      <FormattedMoneyText
        formattedTotal={price}
        negative={negative}
        countryCode={countryCode}
        currencySymbolFontSize={15.5}
        style={[styles.value, rowValueStyle]}
      />
    </View>
  )
}

const useOrderRowStyles = createPaletteStyles(palette => ({
  row: { flexDirection: 'row', alignItems: 'baseline', gap: 12, marginBottom: 5 },
  title: { ...text.body, flex: 1, color: palette.maroon },
  value: { ...text.body, color: palette.maroon },
}))
