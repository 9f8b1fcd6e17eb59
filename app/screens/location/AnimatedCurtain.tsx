import { StyleSheet } from 'react-native'
import Animated, { SlideOutLeft, SlideOutRight } from 'react-native-reanimated'
import { glide } from '../../components/glide'
import { Spinner } from '../../components/Spinner'
import { useColors } from '../../contexts/colors'
import { useTranslateText } from '../../contexts/locale'

/** Covers the screen until the map is there, and slides away when it is taken off. */
export function AnimatedCurtain() {
  const { white, primary } = useColors()
  const { isRTL } = useTranslateText()
  return (
    // Towards the side where lines begin: what lies beyond their end, a browser scrolls into sight with the next focus.
    <Animated.View exiting={isRTL ? toRight : toLeft} style={[styles.curtain, { backgroundColor: white }]}>
      <Spinner size="large" color={primary} />
    </Animated.View>
  )
}

const toLeft = SlideOutLeft.duration(glide.duration).easing(glide.easing)
const toRight = SlideOutRight.duration(glide.duration).easing(glide.easing)

const styles = StyleSheet.create({ curtain: { ...StyleSheet.absoluteFill, justifyContent: 'center' } })
