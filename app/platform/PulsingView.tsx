import { useEffect } from 'react'
import Animated, { useAnimatedStyle, useSharedValue, withRepeat, withTiming } from 'react-native-reanimated'
import { PULSE, type PulsingViewProps } from './PulsingView.types'

/** Its children and its ground fade and come back while something loads. Stands still with reduced motion. */
export function PulsingView({ style, children, ...pulsing }: PulsingViewProps) {
  const opacity = useSharedValue(1)
  const pulse = useAnimatedStyle(() => ({ opacity: opacity.get() }))
  const { faintest, duration } = { ...PULSE, ...pulsing }
  useEffect(() => {
    opacity.set(withRepeat(withTiming(faintest, { duration }), -1, true))
  }, [opacity, faintest, duration])
  return <Animated.View style={[style, pulse]}>{children}</Animated.View>
}
