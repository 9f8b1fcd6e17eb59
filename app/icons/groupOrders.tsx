import { useId, type ComponentProps } from 'react'
import { Pressable, StyleSheet, View, type ColorValue, type PressableProps } from 'react-native'
import { Circle, Defs, G, LinearGradient, Path, Stop } from 'react-native-svg'
import { useColors } from '../contexts/colors'
import { useTranslateText } from '../contexts/locale'
import { guardPress } from '../platform/doubleTap'
import { ChevronNarrow } from './arrows'
import { Drawing, type DrawingProps } from './Drawing'
import { GuideStep } from './guideSteps'
import { FORK_AND_KNIFE } from './motifs'

/** Three people on a ground of 32 x 20. */
const People = () => (
  <>
    <Circle cx={16} cy={5.5} r={4} />
    <Path d="M8.5 18.5a7.5 6.5 0 0 1 15 0" />
    <Path d="M7.5 9.5a2.8 2.8 0 1 1 .4-5.4M1.5 17a6 5.5 0 0 1 5.5-5M24.5 9.5a2.8 2.8 0 1 0-.4-5.4M30.5 17a6 5.5 0 0 0-5.5-5" />
  </>
)

const Group = (props: DrawingProps) => (
  <Drawing box={[32, 20]} {...props}>
    <People />
  </Drawing>
)

export function GroupOrderIcon({ active = false, ...props }: DrawingProps & { active?: boolean }) {
  const { tarvenRed } = useColors()
  return active ? (
    // So small that lines would run together.
    <Drawing box={[11, 9]} fill={tarvenRed} {...props}>
      <Circle cx={3.6} cy={2.3} r={1.9} />
      <Circle cx={8.3} cy={2.9} r={1.5} />
      <Path d="M0 9a3.6 3.8 0 0 1 7.2 0zM7.9 9A4.6 4.6 0 0 0 7 5.9 2.7 3 0 0 1 11 9z" />
    </Drawing>
  ) : (
    <Group width={16} height={10} stroke={tarvenRed} {...props} />
  )
}

export function GroupOrderInvoiceIcon() {
  const { tarvenIconRed } = useColors()
  return <Group stroke={tarvenIconRed} />
}

export const GroupOrderOutlineIcon = (props: DrawingProps) => <Group width={12} height={11} stroke="#fff" {...props} />

/** Two people and a plus, in the colours of a fire. */
export function GroupOrderPlusIcon(props: DrawingProps) {
  const ember = useId()
  return (
    <Drawing box={[44, 26]} stroke={`url(#${ember})`} strokeWidth={2.5} {...props}>
      <Defs>
        <LinearGradient id={ember} x1={0} y1={0} x2={44} y2={26} gradientUnits="userSpaceOnUse">
          <Stop offset={0} stopColor="#FFC425" />
          <Stop offset={0.5} stopColor="#EC3826" />
          <Stop offset={1} stopColor="#BD2219" />
        </LinearGradient>
      </Defs>
      <Circle cx={12} cy={7.5} r={5} />
      <Path d="M2.5 24a9.5 8.5 0 0 1 19 0M20 3.2a5 5 0 0 1 0 8.6M23.5 16.5a9 8.5 0 0 1 4.5 7.5M36 8v10M31 13h10" />
    </Drawing>
  )
}

type GroupIconLgProps = DrawingProps & { ellipseFill?: ColorValue; pathFill?: ColorValue; pathStroke?: ColorValue }

export const GroupIconLg = ({ ellipseFill, pathFill = 'none', pathStroke, ...props }: GroupIconLgProps) => (
  <Drawing box={[39, 39]} fill={pathFill} stroke={pathStroke} strokeWidth={2} {...props}>
    <Circle cx={19.5} cy={19.5} r={19.5} fill={ellipseFill} stroke="none" />
    <G x={5.5} y={10.5} scale={0.876}>
      <People />
    </G>
  </Drawing>
)

type ReceiptGroupIconProps = PressableProps &
  Omit<ComponentProps<typeof GroupIconLg>, keyof PressableProps> & {
    chevronFill?: ColorValue
    chevronWidth?: number
    chevronHeight?: number
    chevronViewBox?: string
  }

export function ReceiptGroupIcon({
  ellipseFill,
  pathFill,
  pathStroke,
  viewBox,
  width,
  height,
  chevronFill,
  chevronWidth = 14,
  chevronHeight = 24,
  chevronViewBox,
  onPress,
  ...props
}: ReceiptGroupIconProps) {
  const { t, isRTL } = useTranslateText()
  return (
    <Pressable
      role="button"
      aria-label={t('labels.groupOrder')}
      style={groupReceiptIconStyles.row}
      {...props}
      onPress={guardPress(onPress)}
    >
      <View style={groupReceiptIconStyles.group}>
        <GroupIconLg {...{ ellipseFill, pathFill, pathStroke, viewBox }} width={width || 39} height={height || 39} />
      </View>
      <View style={isRTL && groupReceiptIconStyles.turned}>
        <ChevronNarrow chevronFill={chevronFill} width={chevronWidth} height={chevronHeight} viewBox={chevronViewBox} />
      </View>
    </Pressable>
  )
}

/** Share the link. */
export const LinkCircleIcon = (props: DrawingProps) => (
  <GuideStep {...props}>
    <Path d="M10 13.5a4.5 4.5 0 0 0 6.7.4l2.8-2.8a4.5 4.5 0 0 0-6.4-6.4L11.6 6.2M14 10.5a4.5 4.5 0 0 0-6.7-.4l-2.8 2.8a4.5 4.5 0 0 0 6.4 6.4l1.5-1.5" />
  </GuideStep>
)

/** Guests join. */
export const JoinCircleIcon = (props: DrawingProps) => (
  <GuideStep {...props}>
    <Circle cx={10} cy={7.5} r={3.8} />
    <Path d="M2.5 20.5a7.5 7.5 0 0 1 11.5-6.3M18.5 14v6.5M15.25 17.25h6.5" />
  </GuideStep>
)

/** Everybody orders. */
export const OrderCircleIcon = (props: DrawingProps) => (
  <GuideStep {...props}>
    <Path d={FORK_AND_KNIFE} />
  </GuideStep>
)

/** The host pays. */
export const SubmitCircleIcon = (props: DrawingProps) => (
  <GuideStep {...props}>
    <Path d="M21 10V7.5a2 2 0 0 0-2-2H5a2 2 0 0 0-2 2v9a2 2 0 0 0 2 2h6M3 10h18M14.5 17.5l2.5 2.5 5-5.5" />
  </GuideStep>
)

/** A note over an open hand. */
export function CashInHand() {
  const { maroon } = useColors()
  return (
    <Drawing stroke={maroon}>
      <Path d="M8.5 2.5h11A1.5 1.5 0 0 1 21 4v5.5a1.5 1.5 0 0 1-1.5 1.5h-11A1.5 1.5 0 0 1 7 9.5V4a1.5 1.5 0 0 1 1.5-1.5z" />
      <Circle cx={14} cy={6.75} r={1.5} />
      <Path d="M2 14.5h3l2.5-.8a4 4 0 0 1 2.4 0l4 1.2a1.6 1.6 0 0 1-.5 3.1H10M15 16.8l4.3-1.7a1.6 1.6 0 0 1 1.4 2.9l-6.2 3.2a5 5 0 0 1-3.6.4L6 20.5H2" />
    </Drawing>
  )
}

const groupReceiptIconStyles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  group: { marginEnd: 10 },
  turned: { transform: [{ rotate: '180deg' }] },
})
