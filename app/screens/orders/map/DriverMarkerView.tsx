import { useEffect } from 'react'
import { View } from 'react-native'
import Animated, { Easing, useAnimatedStyle, useSharedValue, withRepeat, withTiming } from 'react-native-reanimated'
import { circle } from '../../../components/maps/markerViews'
import { createPaletteStyles } from '../../../contexts/paletteStyles'
import { CarIcon } from '../../../icons/cars'

const DISC = 30
const HALO = 55

/** The driver's car. A picture of it stands still. */
export function DriverMarkerView({ isPulsing = false }: { isPulsing?: boolean }) {
  const styles = useDriverMarkerStyles()
  return (
    <View style={styles.box}>
      {isPulsing ? <Halo /> : <View style={[styles.halo, { opacity: 0.1 }]} />}
      <View style={styles.disc}>
        <CarIcon />
      </View>
    </View>
  )
}

/** A ring that grows out of the disc and fades, over and over. */
function Halo() {
  const styles = useDriverMarkerStyles()
  const share = useSharedValue(0)
  useEffect(() => {
    share.set(withRepeat(withTiming(1, { duration: 2500, easing: Easing.linear }), -1))
  }, [share])
  const look = useAnimatedStyle(() => ({
    opacity: 0.8 - 0.7 * share.get(),
    transform: [{ scale: (DISC + (HALO - DISC) * share.get()) / HALO }],
  }))
  return <Animated.View style={[styles.halo, look]} />
}

const useDriverMarkerStyles = createPaletteStyles(palette => ({
  box: { width: HALO, height: HALO, alignItems: 'center', justifyContent: 'center' },
  disc: { ...circle(DISC), alignItems: 'center', justifyContent: 'center', backgroundColor: palette.tarvenRed },
  halo: { ...circle(HALO), position: 'absolute', backgroundColor: palette.tarvenRed },
}))
