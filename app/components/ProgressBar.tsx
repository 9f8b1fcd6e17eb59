import { View } from 'react-native'
import { useTranslateText } from '../contexts/locale'
import { createPaletteStyles } from '../contexts/paletteStyles'
import { getSunrise } from '../theme/backgroundGradient'

/** `progress`: from 0 to 1. The words beside it say what it means. */
export function ProgressBar({ progress }: { progress: number }) {
  const { isRTL } = useTranslateText()
  const styles = useProgressBarStyles()
  const width = `${Math.min(1, Math.max(0, progress || 0)) * 100}%` as const
  return (
    <View aria-hidden style={styles.ground}>
      <View style={[styles.bar, isRTL && styles.mirroredBar, { width }]} />
    </View>
  )
}

const useProgressBarStyles = createPaletteStyles(palette => ({
  ground: { height: 10, overflow: 'hidden', borderRadius: 5, backgroundColor: palette.cedar10 },
  bar: { height: 10, borderRadius: 5, ...getSunrise(palette, 'right') },
  mirroredBar: getSunrise(palette, 'left'),
}))
