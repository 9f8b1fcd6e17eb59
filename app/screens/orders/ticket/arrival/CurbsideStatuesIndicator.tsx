import { useEffect } from 'react'
import { View } from 'react-native'
import Animated, {
  cancelAnimation,
  Easing,
  interpolate,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withTiming,
  type SharedValue,
} from 'react-native-reanimated'
import { Touchable } from '../../../../components/Touchable'
import { useTranslateText } from '../../../../contexts/locale'
import { BagIconIcon, CarClockIcon, CurbsideIcon } from '../../../../icons/curbside'
import { colors } from '../../../../theme/colors'

type Props = { isOutForDelivery: boolean; isOrderDelivered: boolean; onPress?: () => void }

/** Three pictures: waiting in the car, the order is brought, the order is here. The one that counts is large. */
export function CurbsideStatuesIndicator({ isOutForDelivery, isOrderDelivered, onPress }: Props) {
  const { t } = useTranslateText()
  const isWaiting = !isOutForDelivery && !isOrderDelivered
  const isHere = isOrderDelivered && !isOutForDelivery
  return (
    <View style={styles.row}>
      <CarClockIcon testID="CarClockIcon" size={isWaiting ? '52' : '26'} />
      <SequentialDotsLoop state={isWaiting ? 'running' : 'lit'} />
      <Touchable
        pressedLook="faded"
        accessibilityLabel={t('orderScreen.curbsidePickup.serviceZonePopup.title')}
        disabled={!isOutForDelivery}
        onPress={onPress}
      >
        <CurbsideIcon testID="CurbsideIcon" size={isOutForDelivery ? '58' : '34'} opacity={isWaiting} />
      </Touchable>
      <SequentialDotsLoop state={isOrderDelivered ? 'lit' : isOutForDelivery ? 'running' : 'dim'} />
      <BagIconIcon testID="BagIconIcon" size={isHere ? '51' : '27'} opacity={!isOrderDelivered} />
    </View>
  )
}

/** Each dot starts a second after the one before: half a second to light up, one half lit, one half to fade. */
const STEP = 500
const CYCLE = 4500

function SequentialDotsLoop({ state }: { state: 'dim' | 'running' | 'lit' }) {
  const time = useSharedValue(0)
  useEffect(() => {
    if (state !== 'running') return
    time.set(0)
    time.set(withRepeat(withTiming(CYCLE, { duration: CYCLE, easing: Easing.linear }), -1))
    return () => cancelAnimation(time)
  }, [state, time])
  return (
    <View aria-hidden style={styles.dots}>
      {[0, 1, 2, 3].map(dot =>
        state === 'running' ? (
          <RunningDot key={dot} time={time} start={dot * 2 * STEP} />
        ) : (
          <View key={dot} style={[styles.dot, { opacity: state === 'lit' ? 1 : DIM }]} />
        ),
      )}
    </View>
  )
}

const DIM = 0.3

function RunningDot({ time, start }: { time: SharedValue<number>; start: number }) {
  const light = useAnimatedStyle(() => ({
    opacity: interpolate(
      time.get(),
      [start, start + STEP, start + 2 * STEP, start + 3 * STEP],
      [DIM, 1, 1, DIM],
      'clamp',
    ),
  }))
  return <Animated.View style={[styles.dot, light]} />
}

const styles = {
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', minHeight: 60 },
  dots: { flexDirection: 'row', justifyContent: 'space-between', width: 50, marginHorizontal: 12 },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: colors.white },
} as const
