import { useAnimatedStyle, useSharedValue, withSequence, withSpring, withTiming } from 'react-native-reanimated'

/** A heart that is pressed shrinks and springs back. */
export function useHeartbeat() {
  const scale = useSharedValue(1)
  const style = useAnimatedStyle(() => ({ transform: [{ scale: scale.get() }] }))
  const beat = () =>
    scale.set(withSequence(withTiming(0.7, { duration: 0 }), withSpring(1, { damping: 6, stiffness: 180 })))
  return { style, beat }
}
