import { useEffect } from 'react'
import Animated, { useAnimatedStyle, useSharedValue, withRepeat, withTiming } from 'react-native-reanimated'
import { PULSE, type PulsingViewProps } from './PulsingView.types'

/** Its children and its ground fade and come back while something loads. Stands still with reduced motion. */
export function PulsingView({ style, children }: PulsingViewProps) {
  const opacity = useSharedValue(1)
  const pulse = useAnimatedStyle(() => ({ opacity: opacity.get() }))
  useEffect(() => {
    opacity.set(withRepeat(withTiming(PULSE.faintest, { duration: PULSE.duration }), -1, true))
  }, [opacity])
  return <Animated.View style={[style, pulse]}>{children}</Animated.View>
}
