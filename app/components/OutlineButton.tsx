import type { ReactNode } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import { createPaletteStyles } from '../contexts/paletteStyles'
import { text } from '../theme/text'
import { Spinner } from './Spinner'
import { Text } from './Text'
import { Touchable, type TouchableProps } from './Touchable'

type Props = Pick<TouchableProps, 'onPress' | 'disabled' | 'testID' | 'accessibilityLabel'> & {
  label: string
  icon?: ReactNode
  /** "light" stands on red. */
  theme?: 'dark' | 'light'
  isLoading?: boolean
  style?: StyleProp<ViewStyle>
}

/** A second action beside others: a line around its words. */
export function OutlineButton({ label, icon, theme = 'dark', isLoading = false, style, ...props }: Props) {
  const styles = useOutlineButtonStyles()
  const isLight = theme === 'light'
  return (
    <Touchable
      aria-busy={isLoading}
      style={[styles.button, isLight && styles.lightButton, props.disabled && styles.disabled, style]}
      {...props}
    >
      {icon}
      <Text style={[styles.label, isLight && styles.lightLabel]}>{label}</Text>
      {isLoading && <Spinner theme={isLight ? 'light' : 'dark'} />}
    </Touchable>
  )
}

const useOutlineButtonStyles = createPaletteStyles(palette => ({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    minHeight: 44,
    paddingHorizontal: 12,
    paddingVertical: 4,
    borderWidth: 1,
    borderRadius: 3,
    borderColor: palette.deepRed,
  },
  lightButton: { borderColor: palette.white },
  disabled: { opacity: 0.5 },
  label: { ...text.body, ...text.medium, flexShrink: 1, textAlign: 'center', color: palette.deepRed },
  lightLabel: { color: palette.white },
}))
