import type { ReactNode } from 'react'
import { createPaletteStyles } from '../contexts/paletteStyles'
import { isLowWindow } from '../utils/layoutSizes'
import { pillReach, pillStyles } from './pillStyles'
import { Text } from './Text'
import { Touchable, type TouchableProps } from './Touchable'

type Props = Pick<TouchableProps, 'onPress' | 'disabled' | 'testID' | 'accessibilityRole'> & {
  label: string
  icon?: ReactNode
  isSelected?: boolean
  /** Lies over a map. */
  isRaised?: boolean
  /** Stands on a beige page. */
  isOutlined?: boolean
}

/** One pill of several, of which the chosen one is red. */
export function OptionButton({ label, icon, isSelected = false, isRaised, isOutlined, ...props }: Props) {
  const styles = useOptionButtonStyles()
  const isTab = props.accessibilityRole === 'tab'
  return (
    <Touchable
      accessibilityRole="radio"
      aria-checked={isTab ? undefined : isSelected}
      aria-selected={isTab ? isSelected : undefined}
      reach={pillReach}
      style={[
        pillStyles.pill,
        styles.pill,
        isRaised && styles.raised,
        isOutlined && styles.outlined,
        isSelected && styles.selected,
        props.disabled && styles.disabled,
      ]}
      {...props}
    >
      {icon}
      <Text style={[pillStyles.label, styles.label, isSelected && styles.selectedLabel]}>{label}</Text>
    </Touchable>
  )
}

const useOptionButtonStyles = createPaletteStyles(palette => ({
  pill: { backgroundColor: palette.beige },
  raised: { boxShadow: `0 3px 6px ${palette.shadowBlack}` },
  outlined: { borderWidth: 1, borderColor: palette.deepRed, backgroundColor: palette.white },
  selected: { backgroundColor: palette.deepRed },
  disabled: { opacity: 0.5 },
  label: { color: palette.deepRed, fontSize: isLowWindow ? 10 : 14 },
  selectedLabel: { color: palette.white },
}))
