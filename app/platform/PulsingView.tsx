import { useEffect, useState } from 'react'
import { AccessibilityInfo, Animated, Easing } from 'react-native'
import { PULSE, type PulsingViewProps } from './PulsingView.types'

/**
 * Its children and its ground fade and come back while something loads. Stands still with reduced motion. By the
 * toolkit's own means: it stands on the first screen, before the animation kit is loaded.
 */
export function PulsingView({ style, children, ...pulsing }: PulsingViewProps) {
  const { faintest, duration } = { ...PULSE, ...pulsing }
  const [turn] = useState(() => new Animated.Value(0))
  useEffect(() => {
    const pulse = Animated.loop(
      Animated.timing(turn, { toValue: 1, duration: 2 * duration, easing: Easing.linear, useNativeDriver: true }),
    )
    let isGone = false
    void AccessibilityInfo.isReduceMotionEnabled().then(isReduced => isReduced || isGone || pulse.start())
    return () => {
      isGone = true
      pulse.stop()
    }
  }, [turn, duration])
  const opacity = turn.interpolate({ inputRange: [0, 0.5, 1], outputRange: [1, faintest, 1] })
  return <Animated.View style={[style, { opacity }]}>{children}</Animated.View>
}
