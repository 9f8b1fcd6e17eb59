import { View } from 'react-native'
import { useSelector } from 'react-redux'
import { useColors } from '../../contexts/colors'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { FrontCarIcon } from '../../icons/cars'
import { getIfZolkThruFlow } from '../../selectors/orderFlow'

/** Width and height of every marker: Huawei's maps take no larger ones. */
export const MARKER_SIZE = 50

/** The branch or place that the cards speak of. */
export function CurrentLocationMarkerView({ isAvailable = true }: { isAvailable?: boolean }) {
  const { yellow } = useColors()
  const styles = useMarkerStyles()
  const isDriveThrough = useSelector(getIfZolkThruFlow)
  return (
    <View style={styles.box}>
      <View style={[styles.circle, styles.outer]} />
      <View style={[styles.circle, styles.middle, !isAvailable && styles.closedMiddle]} />
      <View style={[styles.circle, styles.inner, !isAvailable && styles.closedInner]}>
        {isDriveThrough && <FrontCarIcon fillColor={yellow} size={16} />}
      </View>
    </View>
  )
}

/** Any other one: an empty dot is closed. */
export function OtherLocationMarkerView({ isAvailable = true }: { isAvailable?: boolean }) {
  const styles = useMarkerStyles()
  return (
    <View style={styles.box}>
      <View style={[styles.dot, !isAvailable && styles.closedInner]} />
    </View>
  )
}

export const circle = (size: number) => ({ width: size, height: size, borderRadius: size / 2 })

const useMarkerStyles = createPaletteStyles(palette => ({
  box: { width: MARKER_SIZE, height: MARKER_SIZE, alignItems: 'center', justifyContent: 'center' },
  circle: { position: 'absolute', alignItems: 'center', justifyContent: 'center' },
  outer: { ...circle(40), backgroundColor: palette.mapBorder },
  middle: { ...circle(30), backgroundColor: palette.tarvenRed50 },
  closedMiddle: { backgroundColor: palette.mapBorder },
  inner: { ...circle(20), backgroundColor: palette.tarvenRed },
  closedInner: { backgroundColor: palette.cardBackgroundWhite },
  dot: {
    ...circle(15),
    borderWidth: 1.5,
    borderColor: palette.tarvenRed,
    backgroundColor: palette.tarvenRed,
  },
}))
