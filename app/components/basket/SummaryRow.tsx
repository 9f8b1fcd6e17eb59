import { View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useTranslateText } from '../../contexts/locale'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { useCountryPrice } from '../../hooks/useCountryPrice'
import { getLocalisedNumber } from '../../i18n/numbers'
import { text } from '../../theme/text'
import { FormattedMoneyText } from '../FormattedMoneyText'
import { STRIP } from '../SlidingPanel'
import { Text } from '../Text'
import { Touchable } from '../Touchable'

type Props = { title: string; quantity: number; total: number; isOpen: boolean; onPress: () => void }

const LINE = 24
/** The bar that phones without a button draw over the lower edge. */
const HOME_BAR = 14

/** All that a closed basket shows: how many pieces, and what they cost. */
export function SummaryRow({ title, quantity, total, isOpen, onPress }: Props) {
  const { locale } = useTranslateText()
  const { bottom } = useSafeAreaInsets()
  const styles = useSummaryRowStyles()
  // Letters may grow as far as the strip is high: beyond that they would be cut.
  const room = STRIP - (bottom > 0 ? HOME_BAR : 0)
  const fit = { numberOfLines: 1, maxFontSizeMultiplier: Math.max(1, room / LINE) }
  return (
    <Touchable aria-expanded={isOpen} onPress={onPress} pressedLook="same" style={styles.row}>
      <View style={styles.badge}>
        <Text {...fit} style={styles.count}>
          {getLocalisedNumber(quantity, locale)}
        </Text>
      </View>
      <Text {...fit} style={styles.title}>
        {title}
      </Text>
      <FormattedMoneyText
        formattedTotal={useCountryPrice(total, locale)}
        currencySymbolFontSize={13.5}
        style={styles.total}
      />
    </Touchable>
  )
}

const useSummaryRowStyles = createPaletteStyles(palette => ({
  row: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    gap: 10,
    minHeight: Math.max(44, STRIP),
    paddingHorizontal: 20,
    backgroundColor: palette.white,
  },
  badge: {
    alignItems: 'center',
    justifyContent: 'center',
    minWidth: LINE,
    minHeight: LINE,
    paddingHorizontal: 4,
    borderRadius: 3,
    backgroundColor: palette.deepRed,
  },
  count: { ...text.medium, fontSize: 14, color: palette.white },
  title: { ...text.name, flex: 1, lineHeight: LINE, color: palette.maroon },
  total: { ...text.name, lineHeight: LINE, color: palette.deepRed },
}))
