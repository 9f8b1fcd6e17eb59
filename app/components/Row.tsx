import type { ReactNode } from 'react'
import { View, type StyleProp, type ViewStyle } from 'react-native'
import { useColors } from '../contexts/colors'
import { createPaletteStyles } from '../contexts/paletteStyles'
import { CaretIcon } from '../icons/arrows'
import { text as textRoles } from '../theme/text'
import { RTLComponent } from './RTLComponent'
import { Spinner } from './Spinner'
import { Text } from './Text'
import { Touchable, type TouchableProps } from './Touchable'

type Props = Omit<TouchableProps, 'children' | 'style'> & {
  title: string
  /** It is the head of a block. */
  isHead?: boolean
  /** A second line. */
  text?: string
  icon?: ReactNode
  /** In place of the caret. */
  end?: ReactNode
  /** "light" words stand on red. */
  theme?: 'dark' | 'light'
  isSelected?: boolean
  isLoading?: boolean
  style?: StyleProp<ViewStyle>
}

/** A line that leads on, or is chosen. */
export function Row({
  title,
  isHead = false,
  text,
  icon,
  end,
  theme = 'dark',
  isSelected = false,
  isLoading = false,
  style,
  ...props
}: Props) {
  const { deepRed, white } = useColors()
  const styles = useRowStyles()
  const isLight = theme === 'light'
  const color = isLight && styles.light
  return (
    <Touchable
      aria-busy={isLoading}
      style={[
        styles.row,
        isLight && styles.lightRow,
        isSelected && styles.selected,
        props.disabled && styles.disabled,
        style,
      ]}
      {...props}
    >
      {icon && <View style={styles.icon}>{icon}</View>}
      <View style={styles.words}>
        <Text style={[styles.title, isHead && textRoles.section, color]}>{title}</Text>
        {!!text && <Text style={[styles.text, color]}>{text}</Text>}
      </View>
      {isLoading ? (
        <Spinner theme={isLight ? 'light' : 'dark'} />
      ) : (
        (end ?? (
          <RTLComponent>
            <CaretIcon bgColor={isLight ? white : deepRed} />
          </RTLComponent>
        ))
      )}
    </Touchable>
  )
}

const useRowStyles = createPaletteStyles(palette => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 60,
    paddingVertical: 10,
    paddingHorizontal: 16,
    borderWidth: 1,
    borderRadius: 3,
    borderColor: palette.dullWhite,
    backgroundColor: palette.white,
  },
  lightRow: { borderColor: palette.white, backgroundColor: 'transparent' },
  selected: { borderColor: palette.deepRed, backgroundColor: palette.tarvenRed03 },
  disabled: { opacity: 0.5 },
  icon: { width: 24, alignItems: 'center' },
  words: { flex: 1, gap: 2 },
  title: { ...textRoles.row, color: palette.maroon },
  text: { ...textRoles.body, color: palette.secondaryText },
  light: { color: palette.white },
}))
