import { useEffect, type ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import Animated, { useAnimatedStyle, useSharedValue, withRepeat, withTiming } from 'react-native-reanimated'
import { colors } from '../theme/colors'

type Props = { isLoading: boolean; children?: ReactNode }

/** A pulsing grey box around its children while they load. */
export const TransparentSkeleton = ({ isLoading, children }: Props) =>
  isLoading ? <Pulse>{children}</Pulse> : children

function Pulse({ children }: { children: ReactNode }) {
  const opacity = useSharedValue(0.5)
  const pulse = useAnimatedStyle(() => ({ opacity: opacity.get() }))
  useEffect(() => {
    opacity.set(withRepeat(withTiming(1, { duration: 800 }), -1, true))
  }, [opacity])
  return <Animated.View style={[styles.skeleton, pulse]}>{children}</Animated.View>
}

const styles = StyleSheet.create({ skeleton: { flex: 1, borderRadius: 10, backgroundColor: colors.skeletonGrey } })
