import { memo, useEffect } from 'react'
import { StyleSheet } from 'react-native'
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated'
import { Spinner } from '../../components/Spinner'
import { useColors } from '../../contexts/colors'
import { useTranslateText } from '../../contexts/locale'
import { screenWidth } from '../../utils/layoutSizes'

const OPENING = { duration: 300, easing: Easing.out(Easing.exp) }

/** Covers the screen until the map is there, and never comes back. */
export const AnimatedCurtain = memo(function AnimatedCurtain({ shouldSlide }: { shouldSlide: boolean }) {
  const { white, primary } = useColors()
  const { isRTL } = useTranslateText()
  const x = useSharedValue(0)
  // Towards the side where lines begin: what lies beyond their end, a browser scrolls into sight with the next focus.
  const aside = isRTL ? screenWidth : -screenWidth
  useEffect(() => {
    if (shouldSlide) x.set(withTiming(aside, OPENING))
  }, [aside, shouldSlide, x])
  const place = useAnimatedStyle(() => ({ transform: [{ translateX: x.get() }] }))
  return (
    <Animated.View aria-hidden={shouldSlide} style={[styles.curtain, { backgroundColor: white }, place]}>
      <Spinner size="large" color={primary} />
    </Animated.View>
  )
})

const styles = StyleSheet.create({ curtain: { ...StyleSheet.absoluteFill, justifyContent: 'center' } })
