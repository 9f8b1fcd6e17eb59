import type { ComponentType, ReactNode } from 'react'
import { View } from 'react-native'
import { createPaletteStyles } from '../../../contexts/paletteStyles'
import { text } from '../../../theme/text'
import { Text } from '../../Text'
import { Touchable } from '../../Touchable'
import { WarmFoot, WarmGradient } from '../../WarmGradient'

type Props = {
  onPress: () => void
  number: string
  /** Below the number. */
  lines: (string | undefined)[]
  /** The state of the order, in yellow. */
  status?: string
  /** At the foot. */
  foot?: string
  Icon?: ComponentType
  iconText?: string
  /** In place of the drawing. */
  end?: ReactNode
}

/** An order in the newer design: on the left what there is to read, on the right where it stands. */
export function WarmCard({ onPress, number, lines, status, foot, Icon, iconText, end }: Props) {
  const styles = useWarmCardStyles()
  return (
    <Touchable pressedLook="same" onPress={onPress} style={styles.card}>
      <WarmGradient testID="ODSGradientView" style={styles.ground}>
        <View style={styles.content}>
          <View style={styles.words}>
            <Text style={styles.number}>{number}</Text>
            {lines.map(
              (line, place) =>
                !!line && (
                  <Text key={place} style={styles.line}>
                    {line}
                  </Text>
                ),
            )}
            {!!status && <Text style={styles.status}>{status}</Text>}
            {!!foot && <Text style={styles.foot}>{foot}</Text>}
          </View>
          <View style={styles.end}>
            {end}
            {Icon && <Icon />}
            {!!iconText && <Text style={styles.iconText}>{iconText}</Text>}
          </View>
        </View>
        <WarmFoot height={3} />
      </WarmGradient>
    </Touchable>
  )
}

const useWarmCardStyles = createPaletteStyles(palette => ({
  card: { borderRadius: 6, boxShadow: `0 3px 6px ${palette.shadowBlack}` },
  ground: { minHeight: 118, paddingBottom: 8, overflow: 'hidden', borderRadius: 6 },
  content: { flexGrow: 1, flexDirection: 'row', gap: 8, paddingVertical: 10, paddingHorizontal: 16 },
  words: { flex: 1, gap: 2 },
  number: { ...text.headline, color: palette.white },
  line: { ...text.row, color: palette.white },
  status: { ...text.name, color: palette.yellow },
  foot: { ...text.body, marginTop: 'auto', color: palette.white },
  // As wide as a single word, and no wider where there are two.
  end: { minWidth: 64, maxWidth: 100, alignItems: 'center', justifyContent: 'center', gap: 4 },
  iconText: { ...text.body, textAlign: 'center', color: palette.white },
}))
