import { View, type StyleProp, type ViewStyle } from 'react-native'
import { useTranslateText } from '../../contexts/locale'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { useCountryPrice } from '../../hooks/useCountryPrice'
import { getLocalisedNumber } from '../../i18n/numbers'
import { text } from '../../theme/text'
import { FormattedMoneyText } from '../FormattedMoneyText'
import { Text } from '../Text'

type Props = {
  title: string
  quantity: number
  /** In minor units. */
  total: number
  numberOfLines?: number
  style?: StyleProp<ViewStyle>
}

export const TOTAL_HEIGHT = 24

/** How many pieces a basket holds, and what they cost. */
export function BasketTotal({ title, quantity, total, numberOfLines, style }: Props) {
  const { locale } = useTranslateText()
  const styles = useTotalStyles()
  return (
    <View style={[styles.row, style]}>
      <View style={styles.badge}>
        <Text numberOfLines={numberOfLines} style={styles.count}>
          {getLocalisedNumber(quantity, locale)}
        </Text>
      </View>
      <Text numberOfLines={numberOfLines} style={styles.title}>
        {title}
      </Text>
      <FormattedMoneyText
        formattedTotal={useCountryPrice(total, locale)}
        currencySymbolFontSize={13.5}
        style={styles.total}
      />
    </View>
  )
}

const useTotalStyles = createPaletteStyles(palette => ({
  row: { flexDirection: 'row', alignItems: 'center', gap: 10, paddingHorizontal: 20 },
  badge: {
    alignItems: 'center',
    justifyContent: 'center',
    minWidth: TOTAL_HEIGHT,
    minHeight: TOTAL_HEIGHT,
    paddingHorizontal: 4,
    borderRadius: 3,
    backgroundColor: palette.deepRed,
  },
  count: { ...text.medium, fontSize: 14, color: palette.white },
  title: { ...text.name, flex: 1, color: palette.maroon },
  total: { ...text.name, color: palette.deepRed },
}))
