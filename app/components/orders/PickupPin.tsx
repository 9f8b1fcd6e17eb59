import { View, type StyleProp, type ViewStyle } from 'react-native'
import { useTranslateText } from '../../contexts/locale'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { getLocalisedNumber } from '../../i18n/numbers'
import { text } from '../../theme/text'
import { Text } from '../Text'

type Props = {
  pickupCode?: string | number | null
  /** "light" words stand on red. */
  theme?: 'dark' | 'light'
  pinStyle?: StyleProp<ViewStyle>
  /** Head and digits side by side. */
  isNewPickupFlow?: boolean
}

/** A PIN is digits, no number: one that begins with 0 keeps it. */
const localiseDigits = (pin: string | number, locale: string) =>
  Array.from(String(pin), digit => (/\d/.test(digit) ? getLocalisedNumber(digit, locale) : ''))

/** What the customer says at the counter, to be read at arm's length. */
export function PickupPin({ pickupCode, theme = 'dark', pinStyle, isNewPickupFlow = false }: Props) {
  const { t } = useTranslateText()
  const styles = usePinStyles()
  const color = theme === 'light' && styles.lightWords
  return (
    <View style={[styles.block, isNewPickupFlow && styles.row, pinStyle]}>
      <Text style={[styles.head, color]}>{t('qrCodeDetailsScreen.pickupPin')}</Text>
      {pickupCode ? (
        <TicketNumber value={pickupCode} theme={theme} />
      ) : (
        <Text style={[styles.head, color]}>{t('orderScreen.pending')}</Text>
      )}
    </View>
  )
}

/** One box for each character, empty where it is no digit. Screen readers hear one text; the first digit stands on the left in every language. */
export function TicketNumber({ value, theme = 'dark' }: { value: string | number; theme?: 'dark' | 'light' }) {
  const { locale, isRTL } = useTranslateText()
  const styles = usePinStyles()
  const isLight = theme === 'light'
  const digits = localiseDigits(value, locale)
  return (
    <View accessible role="img" aria-label={digits.join(' ')} style={[styles.digits, isRTL && styles.mirrored]}>
      {digits.map((digit, place) => (
        <View key={place} aria-hidden style={[styles.box, isLight && styles.lightBox]}>
          <Text style={[styles.digit, isLight && styles.lightDigit]}>{digit}</Text>
        </View>
      ))}
    </View>
  )
}

/** Head and PIN in one line of a card. */
export function PickupPinShort({ pickupCode, theme }: Pick<Props, 'pickupCode' | 'theme'>) {
  const { t, locale } = useTranslateText()
  const styles = usePinStyles()
  const pin = pickupCode ? localiseDigits(pickupCode, locale).join('') : t('orderScreen.pending')
  return (
    <Text style={[styles.head, theme === 'light' && styles.lightWords]}>
      {`${t('qrCodeDetailsScreen.pickupPin')}${pin}`}
    </Text>
  )
}

const usePinStyles = createPaletteStyles(palette => ({
  block: { alignItems: 'center', gap: 8 },
  // Large letters need a second line.
  row: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 12, paddingTop: 4 },
  head: { ...text.section, textTransform: 'none', color: palette.maroon },
  lightWords: { color: palette.white },
  digits: { flexDirection: 'row', gap: 4 },
  mirrored: { flexDirection: 'row-reverse' },
  box: {
    minWidth: 32,
    minHeight: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 3,
    // Read at arm's length, perhaps in the sun: red is too light for that.
    backgroundColor: palette.maroon,
  },
  lightBox: { backgroundColor: palette.white },
  digit: { ...text.figure, color: palette.white },
  lightDigit: { color: palette.maroon },
}))
