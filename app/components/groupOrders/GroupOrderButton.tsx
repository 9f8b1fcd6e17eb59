import { View } from 'react-native'
import { useColors } from '../../contexts/colors'
import { useTranslateText } from '../../contexts/locale'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { getLocalisedNumber } from '../../i18n/numbers'
import { GroupOrderIcon } from '../../icons/groupOrders'
import { text } from '../../theme/text'
import { pillReach, pillStyles } from '../pillStyles'
import { Spinner } from '../Spinner'
import { Text } from '../Text'
import { Touchable } from '../Touchable'

type Props = {
  buttonText: string
  onPress?: () => void
  /** How many baskets the running group order holds. */
  baskets?: number
  active?: boolean
  loading?: boolean
  /** A guest sees the order's state, but can't change it here. */
  isGuest?: boolean
}

export function GroupOrderButton({ buttonText, onPress, baskets, active = false, loading, isGuest }: Props) {
  const { locale } = useTranslateText()
  const { tarvenRed } = useColors()
  const styles = useGroupOrderButtonStyles()
  const pill = {
    testID: 'groupOrderButton',
    style: [pillStyles.pill, styles.pill, active && styles.activePill],
    children: (
      <>
        <Text style={[pillStyles.label, styles.label]}>{buttonText}</Text>
        <View style={pillStyles.icon}>
          {loading ? (
            <Spinner color={tarvenRed} styles={{ container: styles.spinner }} />
          ) : (
            <GroupOrderIcon active={active} />
          )}
        </View>
      </>
    ),
  }
  return (
    <View style={styles.row}>
      {isGuest ? <View {...pill} /> : <Touchable {...pill} onPress={onPress} reach={pillReach} />}
      {active && <Text style={styles.badge}>{getLocalisedNumber(baskets, locale)}</Text>}
    </View>
  )
}

const useGroupOrderButtonStyles = createPaletteStyles(palette => ({
  row: { flexDirection: 'row' },
  pill: { borderWidth: 1, borderColor: palette.tarvenRed, backgroundColor: palette.beige },
  activePill: { borderColor: palette.beige },
  label: { color: palette.deepRed },
  spinner: { transform: [{ scale: 0.75 }] },
  badge: {
    ...text.medium,
    position: 'absolute',
    top: -6,
    end: 3,
    minWidth: 18,
    paddingHorizontal: 4,
    borderRadius: 9,
    overflow: 'hidden',
    fontSize: 11,
    lineHeight: 18,
    textAlign: 'center',
    color: palette.white,
    backgroundColor: palette.deepRed,
  },
}))
