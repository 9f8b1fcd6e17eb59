import { View } from 'react-native'
import { useTranslateText } from '../../contexts/locale'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { EditPenIcon, TrashIcon } from '../../icons/pens'
import { colors } from '../../theme/colors'
import { text } from '../../theme/text'
import { Text } from '../Text'
import { getReach, Touchable } from '../Touchable'

type Option = { label: string; icon: 'edit' | 'trash'; onPress: () => void }

type Props = { options: Option[]; visible: boolean; handleOptionsPress: () => void }

const DISC = 24
const icons = { edit: <EditPenIcon color={colors.maroon} />, trash: <TrashIcon /> }

/** Three dots in the upper corner of a card, and what they open. */
export function OverflowMenu({ options, visible, handleOptionsPress }: Props) {
  const { t } = useTranslateText()
  const styles = useOverflowMenuStyles()
  return (
    <View style={styles.corner}>
      <Touchable
        accessibilityLabel={t('labels.edit')}
        aria-expanded={visible}
        reach={getReach(DISC)}
        onPress={handleOptionsPress}
        style={styles.disc}
      >
        {[0, 1, 2].map(dot => (
          <View key={dot} style={styles.dot} />
        ))}
      </Touchable>
      {visible && (
        <View role="menu" style={styles.menu}>
          {options.map(({ label, icon, onPress }, place) => (
            <Touchable
              key={icon}
              accessibilityRole="menuitem"
              onPress={onPress}
              style={[styles.option, place > 0 && styles.next]}
            >
              <View style={styles.icon}>{icons[icon]}</View>
              <Text style={styles.label}>{label}</Text>
            </Touchable>
          ))}
        </View>
      )}
    </View>
  )
}

const useOverflowMenuStyles = createPaletteStyles(palette => ({
  corner: { position: 'absolute', top: 6, end: 6, alignItems: 'flex-end', gap: 4 },
  disc: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 2,
    width: DISC,
    height: DISC,
    borderRadius: DISC / 2,
    backgroundColor: palette.white70,
    boxShadow: `0 1px 3px ${palette.shadowBlack}`,
  },
  dot: { width: 3, height: 3, borderRadius: 2, backgroundColor: palette.maroon },
  menu: { borderRadius: 3, backgroundColor: palette.white, boxShadow: `0 3px 6px ${palette.shadowBlack}` },
  option: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 44, paddingHorizontal: 12 },
  next: { borderTopWidth: 1, borderTopColor: palette.dullWhite },
  icon: { width: 24, alignItems: 'center' },
  label: { ...text.caption, color: palette.maroon },
}))
