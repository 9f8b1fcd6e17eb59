import { Easing, SlideInDown } from 'react-native-reanimated'
import { CURVE, MOVE } from '../theme/motion'

/** How sheets, panels and carets move. Not in `theme/motion`: what loads first does without the animation kit. */
export const glide = { duration: MOVE, easing: Easing.bezier(...CURVE) }

/** What comes up from the lower edge. */
export const rise = SlideInDown.duration(glide.duration).easing(glide.easing)
