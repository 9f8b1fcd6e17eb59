import type { ComponentProps } from 'react'
import { Animated } from 'react-native'
import { Path } from 'react-native-svg'

type PathProps = ComponentProps<typeof Path> & { collapsable?: boolean }

// `collapsable` is for views; a browser would complain about it.
const PlainPath = ({ collapsable, ...props }: PathProps) => <Path {...props} />

/** A path whose colour may follow an animation, such as the scrolling of the home screen. */
export const AnimatedPath = Animated.createAnimatedComponent(PlainPath)

export type AnimatedColor = ComponentProps<typeof AnimatedPath>['fill']
