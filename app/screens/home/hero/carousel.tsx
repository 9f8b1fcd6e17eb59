import { useEffect, useState, type ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import { Gesture } from 'react-native-gesture-handler'
import Animated, {
  clamp,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
  type SharedValue,
} from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { useTranslateText } from '../../../contexts/locale'
import { screenWidth } from '../../../utils/layoutSizes'

/** How long a page takes to the next place, in milliseconds. */
const GLIDE = 300

/** How far a throw carries beyond the finger, in seconds at its speed. */
const THROW = 0.5

/** After a rest this long a finger no longer throws, in milliseconds. */
const REST = 100

/** Of the ways round the ring the shorter one, in pages. */
function getWay(pages: number, count: number) {
  'worklet'
  return pages - count * Math.round(pages / count)
}

/** A browser gives the speed of the last movement, however long ago that was. */
function getThrow(speed: number, movedAt: number) {
  'worklet'
  return Date.now() - movedAt < REST ? speed * THROW : 0
}

function noteTime(time: SharedValue<number>) {
  'worklet'
  time.set(Date.now())
}

function glideTo(place: number, position: SharedValue<number>, onRest: (place: number) => void) {
  'worklet'
  position.set(
    withTiming(place, { duration: GLIDE }, isThere => {
      if (isThere) scheduleOnRN(onRest, place)
    }),
  )
}

/**
 * Pages as wide as the screen stand in a ring, and one of them in sight. They follow the finger, and with an interval, in
 * milliseconds, they turn by themselves.
 */
export function useCarousel(count: number, interval?: number) {
  const { isRTL } = useTranslateText()
  const width = isRTL ? -screenWidth : screenWidth
  // Places are counted on with each round.
  const [place, setPlace] = useState(0)
  const shown = ((place % count) + count) % count
  const position = useSharedValue(0)
  const positionBefore = useSharedValue(0)
  const movedAt = useSharedValue(0)
  const isDragged = useSharedValue(false)

  useEffect(() => {
    if (!interval) return
    const timer = setInterval(() => {
      if (!isDragged.get()) glideTo(place + 1, position, setPlace)
    }, interval)
    return () => clearInterval(timer)
  }, [interval, isDragged, place, position])

  // A mouse that lets go also presses what it has dragged.
  const endDrag = () => setTimeout(() => isDragged.set(false))

  const drag = Gesture.Pan()
    .enabled(count > 1)
    // Up and down scrolls the screen.
    .activeOffsetX([-10, 10])
    .failOffsetY([-10, 10])
    .onStart(() => {
      isDragged.set(true)
      positionBefore.set(position.get())
    })
    .onUpdate(({ translationX }) => {
      noteTime(movedAt)
      position.set(positionBefore.get() - clamp(translationX / width, -1, 1))
    })
    .onEnd(({ velocityX }) => {
      const before = Math.round(positionBefore.get())
      const next = Math.round(position.get() - getThrow(velocityX, movedAt.get()) / width)
      glideTo(clamp(next, before - 1, before + 1), position, setPlace)
    })
    .onFinalize(() => scheduleOnRN(endDrag))

  const show = (page: number) => glideTo(place + getWay(page - shown, count), position, setPlace)
  return { shown, show, drag, position, isDragged }
}

type PageProps = {
  index: number
  count: number
  carousel: ReturnType<typeof useCarousel>
  children: ReactNode
}

export function CarouselPage({ index, count, carousel, children }: PageProps) {
  const { isRTL } = useTranslateText()
  const { position, shown } = carousel
  const place = useAnimatedStyle(() => {
    const x = getWay(index - position.get(), count) * screenWidth
    return { transform: [{ translateX: isRTL ? -x : x }] }
  })
  return (
    <Animated.View aria-hidden={index !== shown} style={[styles.page, place]}>
      {children}
    </Animated.View>
  )
}

const styles = StyleSheet.create({ page: { position: 'absolute', top: 0, bottom: 0, start: 0, width: screenWidth } })
