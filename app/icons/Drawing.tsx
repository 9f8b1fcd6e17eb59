import type { ComponentProps } from 'react'
import type { Animated } from 'react-native'
import Svg from 'react-native-svg'

export type Size = number | string

export type DrawingProps = ComponentProps<typeof Svg> & { box?: [width: number, height: number]; size?: Size }

/** What an icon takes that its caller turns or fades. */
export type AnimatedStyle = Pick<ComponentProps<typeof Animated.View>, 'style'>

/**
 * What all drawings share: their box is their grid, and lines have round ends and one weight, finer in a small box.
 * Screen readers skip it, for the control that holds an icon has the label.
 */
export function Drawing({
  box: [boxWidth, boxHeight] = [24, 24],
  size,
  width = size ?? boxWidth,
  height = size ?? boxHeight,
  viewBox = `0 0 ${boxWidth} ${boxHeight}`,
  style,
  ...props
}: DrawingProps) {
  return (
    <Svg
      width={width}
      height={height}
      viewBox={viewBox}
      fill="none"
      strokeWidth={Math.min(boxWidth, boxHeight) < 20 ? 1.5 : 2}
      strokeLinecap="round"
      strokeLinejoin="round"
      aria-hidden
      style={[whole, style]}
      {...props}
    />
  )
}

/** In a browser long words beside it would squeeze it away. */
const whole = { flexShrink: 0 }
