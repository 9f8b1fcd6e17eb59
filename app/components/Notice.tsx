import type { ReactNode } from 'react'
import { View, type StyleProp, type ViewStyle } from 'react-native'
import { useColors } from '../contexts/colors'
import { useTranslateText } from '../contexts/locale'
import { createPaletteStyles } from '../contexts/paletteStyles'
import { CloseButton } from '../icons/signs'
import { text } from '../theme/text'
import { Text } from './Text'
import { Touchable, touchArea } from './Touchable'

type Props = {
  /** Words, or lines of their own. */
  children: ReactNode
  icon?: ReactNode
  onClose?: () => void
  style?: StyleProp<ViewStyle>
}

/** Something worth knowing, above what it is about. */
export function Notice({ children, icon, onClose, style }: Props) {
  const { t } = useTranslateText()
  const { deepRed } = useColors()
  const styles = useNoticeStyles()
  return (
    <View style={[styles.notice, style]}>
      {icon}
      <View style={styles.words}>
        {typeof children === 'string' ? <Text style={styles.text}>{children}</Text> : children}
      </View>
      {onClose && (
        <Touchable pressedLook="faded" accessibilityLabel={t('labels.close')} onPress={onClose} style={styles.cross}>
          <CloseButton fillColor={deepRed} />
        </Touchable>
      )}
    </View>
  )
}

const useNoticeStyles = createPaletteStyles(palette => ({
  notice: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 44,
    paddingStart: 12,
    paddingEnd: 12,
    borderRadius: 3,
    backgroundColor: palette.yellow10,
  },
  words: { flex: 1, paddingVertical: 10 },
  text: { ...text.body, color: palette.maroon },
  // Its drawing keeps the distances, not what a finger can hit.
  cross: { ...touchArea, marginHorizontal: -12 },
}))
