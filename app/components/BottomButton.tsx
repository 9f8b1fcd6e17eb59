import type { ReactNode } from 'react'
import {
  StyleSheet,
  View,
  type AccessibilityProps,
  type ColorValue,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native'
import { useColors } from '../contexts/colors'
import { createPaletteStyles } from '../contexts/paletteStyles'
import { text } from '../theme/text'
import { isLowWindow } from '../utils/layoutSizes'
import { Spinner, type SpinnerTheme } from './Spinner'
import { Text } from './Text'
import { getReach, Touchable } from './Touchable'

export const mainButtonHeight = isLowWindow ? 40 : 50
export const mainButtonFontSize = isLowWindow ? 13 : 16

type ButtonStyles = {
  buttonContainer?: StyleProp<ViewStyle>
  buttonText?: StyleProp<TextStyle>
  buttonSubText?: StyleProp<TextStyle>
}

export type BottomButtonProps = Pick<AccessibilityProps, 'accessibilityLabel' | 'accessibilityHint'> & {
  buttonText: ReactNode
  /** Smaller, behind the label. */
  buttonSubText?: ReactNode
  onPress?: () => void
  disabled?: boolean
  /** Shows that something runs. To take no second press the button must be disabled as well. */
  isLoading?: boolean
  styles?: ButtonStyles
  spinnerTheme?: SpinnerTheme
  enableGestureTouch?: boolean
  testID?: string
}

/** The main action of a screen, as wide as its place. */
export function BottomButton({
  buttonText,
  buttonSubText,
  disabled = false,
  isLoading = false,
  spinnerTheme,
  styles: own = {},
  ...props
}: BottomButtonProps) {
  const styles = useBottomButtonStyles()
  return (
    <View style={styles.container}>
      <Touchable
        disabled={disabled}
        aria-busy={isLoading}
        reach={getReach(mainButtonHeight)}
        style={[styles.buttonContainer, disabled && styles.disabled, own.buttonContainer]}
        {...props}
      >
        <View style={styles.labels}>
          <Label style={[styles.buttonText, own.buttonText]}>{buttonText}</Label>
          <Label style={[styles.buttonSubText, own.buttonSubText]}>{buttonSubText}</Label>
          {isLoading && <Spinner theme={spinnerTheme} />}
        </View>
      </Touchable>
    </View>
  )
}

/** A screen may put something else in the place of the words, such as a spinner. */
const Label = ({ children, style }: { children: ReactNode; style: StyleProp<TextStyle>[] }) =>
  typeof children === 'string' || typeof children === 'number' ? <Text style={style}>{children}</Text> : children

/** Another ground and label colour. What the caller gives changes only what it names. */
const createLook = (ground: ColorValue, label: ColorValue, own: ButtonStyles = {}): ButtonStyles => ({
  buttonContainer: [{ backgroundColor: ground }, own.buttonContainer],
  buttonText: StyleSheet.flatten([{ color: label }, own.buttonText]),
  buttonSubText: StyleSheet.flatten([{ color: label }, own.buttonSubText]),
})

export function WhiteBottomButton({ textColor, styles, ...props }: BottomButtonProps & { textColor?: ColorValue }) {
  const { white, deepRed } = useColors()
  return <BottomButton styles={createLook(white, textColor ?? deepRed, styles)} spinnerTheme="dark" {...props} />
}

export function BeigeBottomButton({ styles, ...props }: BottomButtonProps) {
  const { beige, deepRed } = useColors()
  return <BottomButton styles={createLook(beige, deepRed, styles)} spinnerTheme="dark" {...props} />
}

/** For red grounds. It always looks the same. */
export function TransparentBottomButton({ styles: _, ...props }: BottomButtonProps) {
  const { white } = useColors()
  return <BottomButton styles={createLook('transparent', white)} {...props} />
}

/** The way past a question: words alone. */
export function QuietBottomButton({ styles, ...props }: BottomButtonProps) {
  const { maroon } = useColors()
  return <BottomButton styles={createLook('transparent', maroon, styles)} spinnerTheme="dark" {...props} />
}

const useBottomButtonStyles = createPaletteStyles(palette => {
  const label = { ...text.medium, textAlign: 'center', color: palette.white } as const
  return {
    container: { flexGrow: 0, justifyContent: 'flex-end' },
    // At least so high: large letters may need more.
    buttonContainer: {
      minHeight: mainButtonHeight,
      paddingHorizontal: 12,
      paddingVertical: 4,
      borderRadius: 3,
      justifyContent: 'center',
      // The brand's brighter red is too light behind small white letters.
      backgroundColor: palette.deepRed,
    },
    disabled: { opacity: 0.5 },
    labels: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8 },
    buttonText: { ...label, flexShrink: 1, fontSize: mainButtonFontSize },
    buttonSubText: { ...label, flexShrink: 1, fontSize: 10 },
  }
})
