import type { ReactNode } from 'react'
import { View } from 'react-native'
import { createPaletteStyles } from '../../../contexts/paletteStyles'
import { text } from '../../../theme/text'
import { isLowWindow } from '../../../utils/layoutSizes'
import { GradientView } from '../../GradientView'
import { Touchable } from '../../Touchable'

type Props = {
  onPress: () => void
  /** For orders that were refused. */
  isWhite?: boolean
  children: ReactNode
  end?: ReactNode
  /** A control of its own lies over the card: screen readers find no button within a button. */
  over?: ReactNode
  testID?: string
}

/** An order in the older design: on the left what there is to read, on the right a sign. */
export function ClassicCard({ onPress, isWhite = false, children, end, over, testID }: Props) {
  const styles = useClassicCardStyles()
  return (
    <View testID={testID} style={[styles.card, isWhite && styles.whiteCard]}>
      {!isWhite && <GradientView styles={styles.ground} />}
      <Touchable pressedLook="same" onPress={onPress} style={styles.content}>
        <View style={styles.words}>{children}</View>
        {end}
      </Touchable>
      {over && (
        <View pointerEvents="box-none" style={styles.over}>
          {over}
        </View>
      )}
    </View>
  )
}

export const useClassicCardStyles = createPaletteStyles(palette => ({
  card: {
    minHeight: isLowWindow ? 90 : 110,
    overflow: 'hidden',
    borderWidth: 1,
    borderRadius: 6,
    borderColor: palette.deepRed,
    boxShadow: `0 3px 6px ${palette.shadowBlack}`,
  },
  whiteCard: { borderColor: palette.gray, backgroundColor: palette.white },
  ground: { position: 'absolute', top: 0, bottom: 0, start: 0, end: 0 },
  content: {
    flexGrow: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 8,
    paddingHorizontal: 16,
  },
  words: { flex: 1, gap: 6 },
  over: { position: 'absolute', top: 0, bottom: 0, end: 16, justifyContent: 'center' },
  number: { alignSelf: 'flex-start', textAlign: 'auto' },
  signed: { flexDirection: 'row', alignItems: 'center', gap: 20 },
  status: { flexShrink: 1, ...text.body, ...text.medium, color: palette.yellow },
  whiteStatus: { color: palette.deepRed },
  text: { ...text.body, color: palette.white },
  whiteText: { color: palette.maroon },
}))
