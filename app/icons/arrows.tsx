import { Animated, Pressable, StyleSheet, View, type ColorValue, type PressableProps } from 'react-native'
import { Circle, G, Path } from 'react-native-svg'
import { useColors } from '../contexts/colors'
import { useTranslateText } from '../contexts/locale'
import { guardPress } from '../platform/doubleTap'
import { colors } from '../theme/colors'
import { Drawing, type AnimatedStyle, type DrawingProps } from './Drawing'

export function ArrowIcon() {
  const { tarvenIconRed } = useColors()
  return (
    <Drawing box={[20, 20]} stroke={tarvenIconRed}>
      <Path d="M4 7l6 6 6-6" />
    </Drawing>
  )
}

export const BackIcon = ({ fillColor = colors.tarvenIconRed }: { fillColor?: ColorValue }) => (
  <View style={backButtonStyles.container}>
    <Drawing box={[24, 18]} stroke={fillColor} strokeWidth={2}>
      <Path d="M10 2L3 9l7 7M3 9h18" />
    </Drawing>
  </View>
)

type CaretIconProps = { withCircle?: boolean; bgColor?: ColorValue }

export const CaretIcon = ({ withCircle = false, bgColor = '#fff' }: CaretIconProps) =>
  withCircle ? (
    <Drawing box={[17, 16]} stroke="#fff" strokeWidth={1.4}>
      <Circle cx={8.5} cy={8} r={8} fill="#FCE0DE" fillOpacity={0.3} stroke="none" />
      <Path d="M7.2 4.9l3.1 3.1-3.1 3.1" />
    </Drawing>
  ) : (
    <Drawing box={[6, 9]} width={10} height={16} stroke={bgColor} strokeWidth={1}>
      <Path d="M1.3 1l3.5 3.5L1.3 8" />
    </Drawing>
  )

export const ChevronNarrow = ({ chevronFill, ...props }: DrawingProps & { chevronFill?: ColorValue }) => (
  <Drawing box={[14, 24]} stroke={chevronFill} strokeWidth={2} {...props}>
    <Path d="M4 5l6 7-6 7" />
  </Drawing>
)

/** Its caller turns it by `style`. */
export function AnimatedChevronDown({ style, ...props }: AnimatedStyle & Omit<DrawingProps, 'style'>) {
  const { tarvenIconRed } = useColors()
  return (
    <Animated.View style={style}>
      <Drawing box={[13, 7]} stroke={tarvenIconRed} {...props}>
        <Path d="M1.5 1l5 5 5-5" />
      </Drawing>
    </Animated.View>
  )
}

type ExpandAndCollapseProps = PressableProps & { color?: ColorValue; isExpanded?: boolean; toggle?: () => void }

export function ExpandAndCollapse({ color, isExpanded = false, toggle, ...props }: ExpandAndCollapseProps) {
  const { t } = useTranslateText()
  return (
    <Pressable
      role="button"
      aria-label={t('labels.details')}
      aria-expanded={isExpanded}
      onPress={guardPress(toggle)}
      // A finger needs more than the drawing. Below it lies what it opens.
      hitSlop={{ top: 21, left: 8, right: 8 }}
      style={styles.centred}
      {...props}
    >
      {/* Browsers don't know `hitSlop`, and phones leave out a view that draws nothing. */}
      <View style={styles.reach} />
      <Drawing box={[29, 23]} stroke="#fff">
        <Path d="M0 23v-8.5a14.5 14.5 0 0 1 29 0V23z" fill={color} stroke="none" />
        <G transform={`rotate(${isExpanded ? 180 : 0} 14.5 12.5)`}>
          <Path d="M9.5 15l5-5 5 5" />
        </G>
      </Drawing>
    </Pressable>
  )
}

const EXPAND = 'M14.5 3.5h6v6M20.5 3.5l-7 7M9.5 20.5h-6v-6M3.5 20.5l7-7'

function SliderArrow({ d }: { d: string }) {
  const { tarvenIconRed } = useColors()
  return (
    <Drawing stroke={tarvenIconRed}>
      <Path d={d} />
    </Drawing>
  )
}

export const SliderArrowLeft = () => <SliderArrow d="M15 5l-7 7 7 7" />
export const SliderArrowRight = () => <SliderArrow d="M9 5l7 7-7 7" />

/** Opens the driver's map in the classic design, on a white disc. */
export function ExpandIcon() {
  const { tarvenIconRed } = useColors()
  return (
    <Drawing size={20} stroke={tarvenIconRed}>
      <Path d={EXPAND} />
    </Drawing>
  )
}

/** The same on a red disc. */
export function ExpandMapIcon() {
  const { white } = useColors()
  return (
    <Drawing size={18} stroke={white}>
      <Path d={EXPAND} />
    </Drawing>
  )
}

const backButtonStyles = StyleSheet.create({
  container: {
    paddingVertical: 10,
    alignItems: 'center',
    justifyContent: 'center',
    alignSelf: 'center',
  },
})

const styles = StyleSheet.create({
  centred: { alignItems: 'center', justifyContent: 'center' },
  reach: { position: 'absolute', top: -21, bottom: 0, start: -8, end: -8 },
})
