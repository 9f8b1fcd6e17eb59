import { View, type StyleProp, type ViewStyle } from 'react-native'
import { useTranslateText } from '../contexts/locale'
import { createPaletteStyles } from '../contexts/paletteStyles'
import type { Locale } from '../types/languages'
import { DeliveryAddress } from './DeliveryAddress'
import { Spinner } from './Spinner'
import { Touchable } from './Touchable'

type Props = {
  title: string
  /** A second line. */
  optionalText?: string
  disabled?: boolean
  loading?: boolean
  isSelected?: boolean
  /** Of the title, if it isn't the app's. */
  language?: Locale
  onPress: () => void
  buttonContainerStyle?: StyleProp<ViewStyle>
}

/** One choice of several, as a row. */
export function RadioButton({
  title,
  optionalText,
  disabled = false,
  loading = false,
  isSelected = false,
  language,
  onPress,
  buttonContainerStyle,
}: Props) {
  const styles = useRadioStyles()
  const { isRTL } = useTranslateText()
  return (
    <Touchable
      accessibilityRole="radio"
      aria-checked={isSelected}
      aria-busy={loading}
      disabled={disabled}
      accessibilityLanguage={language}
      // In a browser the language would turn the whole row round.
      {...(language && { lang: language, dir: isRTL ? 'rtl' : 'ltr' })}
      onPress={onPress}
      style={[styles.row, isSelected && styles.selectedRow, disabled && styles.disabledRow, buttonContainerStyle]}
    >
      <View style={styles.side}>
        <RoundRadioButton isSelected={isSelected} />
      </View>
      <DeliveryAddress title={title} content={optionalText} />
      <View style={styles.side}>{loading && <Spinner theme="dark" />}</View>
    </Touchable>
  )
}

function RoundRadioButton({ isSelected }: { isSelected: boolean }) {
  const styles = useRadioStyles()
  return <View style={styles.ring}>{isSelected && <View style={styles.dot} />}</View>
}

const useRadioStyles = createPaletteStyles(palette => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 60,
    paddingVertical: 10,
    borderWidth: 1,
    borderRadius: 3,
    borderColor: palette.dullWhite,
    backgroundColor: palette.white,
  },
  selectedRow: { borderColor: palette.deepRed, backgroundColor: palette.tarvenRed03 },
  disabledRow: { opacity: 0.5 },
  side: { flex: 1, alignItems: 'center' },
  ring: {
    width: 26,
    height: 26,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderRadius: 13,
    borderColor: palette.deepRed,
    backgroundColor: palette.white,
  },
  dot: { width: 16, height: 16, borderRadius: 8, backgroundColor: palette.deepRed },
}))
