import type { ReactNode } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import { createPaletteStyles } from '../contexts/paletteStyles'
import { text } from '../theme/text'
import { pillReach } from './pillStyles'
import { Spinner } from './Spinner'
import { Text } from './Text'
import { Touchable, type TouchableProps } from './Touchable'

type Props = Pick<TouchableProps, 'onPress' | 'disabled' | 'testID' | 'accessibilityLabel'> & {
  label: string
  icon?: ReactNode
  /** "light" stands on red. */
  theme?: 'dark' | 'light'
  /** For a row that holds more than this. */
  isSmall?: boolean
  isLoading?: boolean
  style?: StyleProp<ViewStyle>
}

/** A second action beside others: a line around its words. */
export function OutlineButton({ label, icon, theme = 'dark', isSmall, isLoading = false, style, ...props }: Props) {
  const styles = useOutlineButtonStyles()
  const isLight = theme === 'light'
  return (
    <Touchable
      aria-busy={isLoading}
      reach={isSmall ? pillReach : undefined}
      style={[
        styles.button,
        isSmall && styles.smallButton,
        isLight && styles.lightButton,
        props.disabled && styles.disabled,
        style,
      ]}
      {...props}
    >
      {icon}
      <Text style={[styles.label, isSmall && styles.smallLabel, isLight && styles.lightLabel]}>{label}</Text>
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
  smallButton: { minHeight: 32, paddingHorizontal: 4, borderRadius: 6 },
  lightButton: { borderColor: palette.white },
  disabled: { opacity: 0.5 },
  label: { ...text.body, ...text.medium, flexShrink: 1, textAlign: 'center', color: palette.deepRed },
  smallLabel: { fontSize: 12, lineHeight: 18 },
  lightLabel: { color: palette.white },
}))
