import { View } from 'react-native'
import { useColors } from '../contexts/colors'
import { createPaletteStyles } from '../contexts/paletteStyles'
import { CaretIcon } from '../icons/arrows'
import { MicroPinIcon } from '../icons/places'
import { pillStyles, pillReach } from './pillStyles'
import { RTLComponent } from './RTLComponent'
import { Text } from './Text'
import { Touchable } from './Touchable'

type Props = {
  buttonText: string
  onPress?: () => void
  /** A pin in front. */
  withIcon?: boolean
  /** The quiet look of "View all". */
  viewAllButton?: boolean
  /** Lies over a map. */
  isRaised?: boolean
}

/** A small pill that leads on. */
export function ActionButton({
  buttonText,
  onPress,
  withIcon = false,
  viewAllButton = false,
  isRaised = false,
}: Props) {
  const { white, tarvenIconRed } = useColors()
  const styles = useActionButtonStyles()
  return (
    <View style={styles.row}>
      {withIcon && <MicroPinIcon />}
      <Touchable
        onPress={onPress}
        reach={pillReach}
        style={[pillStyles.pill, viewAllButton ? styles.quietPill : styles.pill, isRaised && styles.raised]}
      >
        <Text style={[pillStyles.label, viewAllButton ? styles.quietLabel : styles.label]}>{buttonText}</Text>
        <View style={pillStyles.icon}>
          <RTLComponent>
            <CaretIcon bgColor={viewAllButton ? tarvenIconRed : white} />
          </RTLComponent>
        </View>
      </Touchable>
    </View>
  )
}

const useActionButtonStyles = createPaletteStyles(palette => ({
  row: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  pill: { backgroundColor: palette.deepRed },
  quietPill: { backgroundColor: palette.beige },
  raised: { boxShadow: `0 3px 6px ${palette.shadowBlack}` },
  label: { color: palette.white },
  quietLabel: { color: palette.deepRed },
}))
