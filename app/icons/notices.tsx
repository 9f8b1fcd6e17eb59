import { memo, type ComponentProps } from 'react'
import { Animated, StyleSheet, Text, View, type ColorValue } from 'react-native'
import { Circle, Path } from 'react-native-svg'
import { useColors } from '../contexts/colors'
import { Drawing, type AnimatedStyle, type DrawingProps, type Size } from './Drawing'

const TRIANGLE = 'M10.3 4.2L2.7 17.5a2 2 0 0 0 1.7 3h15.2a2 2 0 0 0 1.7-3L13.7 4.2a2 2 0 0 0-3.4 0z'
const EXCLAMATION = 'M12 9v4.5M12 17h.01'

export const AlertIcon = memo(function AlertIcon(props: DrawingProps) {
  return (
    <Drawing {...props}>
      <Path d={TRIANGLE} fill="#FFB557" />
      <Path d={EXCLAMATION} stroke="#000" />
    </Drawing>
  )
})

export function WarningIcon() {
  const { error } = useColors()
  return (
    <Drawing stroke={error}>
      <Path d={TRIANGLE} />
      <Path d={EXCLAMATION} />
    </Drawing>
  )
}

export const FailedIcon = () => (
  <Drawing box={[36, 37]} stroke="#CB2618" strokeWidth={2.5}>
    <Path
      d="M5 .5h26a5 5 0 0 1 5 5v26a5 5 0 0 1-5 5H5a5 5 0 0 1-5-5v-26a5 5 0 0 1 5-5z"
      fill="#fff"
      fillOpacity={0.53}
      stroke="none"
    />
    <Path d="M12 12.5l12 12M24 12.5l-12 12" />
  </Drawing>
)

export const InfoIcon = ({ fillColor, ...props }: DrawingProps & { fillColor?: ColorValue }) => (
  <Drawing box={[16, 16]} width={14} height={14} stroke={fillColor} {...props}>
    <Circle cx={8} cy={8} r={7} />
    <Path d="M8 7.5v4M8 4.7h.01" strokeWidth={1.7} />
  </Drawing>
)

/** Its caller may animate it by `style`. */
export const AnimatedInfoIcon = ({
  style,
  ...props
}: AnimatedStyle & Omit<ComponentProps<typeof InfoIcon>, 'style'>) => (
  <Animated.View style={style}>
    <InfoIcon {...props} />
  </Animated.View>
)

type InformationIconProps = {
  size?: Size
  /** The disc. */
  fillColor?: ColorValue
  /** The ring around it. */
  backgroundColor?: ColorValue
  letterColor?: ColorValue
}

export const InformationIcon = ({ size, fillColor = 'none', backgroundColor, letterColor }: InformationIconProps) => (
  <Drawing box={[23, 23]} size={size} stroke={letterColor}>
    <Circle cx={11.5} cy={11.5} r={10.5} fill={fillColor} stroke={backgroundColor} strokeWidth={1} />
    <Path d="M11.5 10.7v5.8" />
    <Path d="M11.5 6.8h.01" strokeWidth={2.5} />
  </Drawing>
)

export const MapInfoIcon = ({ color }: { color?: ColorValue }) => (
  <Drawing box={[20, 22]} width={19} height={20} stroke={color}>
    <Path d="M10 1.5a8 8 0 0 1 4.2 14.8L10 20.5l-4.2-4.2A8 8 0 0 1 10 1.5z" />
    <Path d="M10 9.3v3.7M10 6h.01" />
  </Drawing>
)

type QuestionMarkCircleIconProps = { size?: Size; fillColor?: ColorValue }

export const QuestionMarkCircleIcon = memo(function QuestionMarkCircleIcon({
  size,
  fillColor,
}: QuestionMarkCircleIconProps) {
  return (
    <Drawing size={size} stroke={fillColor} testID="QuestionMarkCircleIcon">
      <Circle cx={12} cy={12} r={9.5} />
      <Path d="M9.3 9.3a2.8 2.8 0 0 1 5.4 1c0 1.9-2.7 2.2-2.7 4M12 17.3h.01" />
    </Drawing>
  )
})

type QuestionMarkIconProps = { size?: number; fillColor?: ColorValue; backgroundColor?: ColorValue; circle?: boolean }

export function QuestionMarkIcon({ size = 13, fillColor, backgroundColor, circle = false }: QuestionMarkIconProps) {
  const styles = questionMarkIconStyles(size, fillColor, backgroundColor)
  return (
    <View style={[styles.disc, circle && styles.ring]} testID="QuestionMarkIcon" aria-hidden>
      <Text style={styles.mark} allowFontScaling={false}>
        ?
      </Text>
    </View>
  )
}

const questionMarkIconStyles = (size: number, color?: ColorValue, backgroundColor?: ColorValue) =>
  StyleSheet.create({
    disc: {
      width: 1.5 * size,
      height: 1.5 * size,
      borderRadius: 100,
      padding: 2,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor,
    },
    ring: { borderWidth: 1, borderColor: color },
    mark: { color, fontFamily: 'HelveticaNeue', fontSize: size, lineHeight: 1.2 * size },
  })
