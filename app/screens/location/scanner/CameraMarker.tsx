import { View } from 'react-native'
import { createPaletteStyles } from '../../../contexts/paletteStyles'
import { isLowWindow, screenHeight } from '../../../utils/layoutSizes'

const SIDE = isLowWindow ? 130 : 230
const STROKE = isLowWindow ? 40 : 80

/** Shows where to hold the code. */
export function CameraMarker() {
  const styles = useMarkerStyles()
  return (
    <View aria-hidden pointerEvents="none" style={styles.window}>
      <View style={[styles.corner, styles.top, styles.start]} />
      <View style={[styles.corner, styles.top, styles.end]} />
      <View style={[styles.corner, styles.bottom, styles.start]} />
      <View style={[styles.corner, styles.bottom, styles.end]} />
    </View>
  )
}

const useMarkerStyles = createPaletteStyles(palette => ({
  window: { position: 'absolute', top: screenHeight / 5, alignSelf: 'center', width: SIDE, height: SIDE },
  corner: { position: 'absolute', width: STROKE, height: STROKE, borderColor: palette.tarvenRed },
  top: { top: 0, borderTopWidth: 4 },
  bottom: { bottom: 0, borderBottomWidth: 4 },
  start: { start: 0, borderStartWidth: 4 },
  end: { end: 0, borderEndWidth: 4 },
}))
