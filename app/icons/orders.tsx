import type { ColorValue } from 'react-native'
import { Circle, Path } from 'react-native-svg'
import { useColors } from '../contexts/colors'
import { Drawing, type Size } from './Drawing'
import { CARD_AND_CLOCK, CARD_AND_RETURN } from './motifs'

export function BellIcon({ fillColor, size }: { fillColor?: ColorValue; size?: Size }) {
  const { white } = useColors()
  const color = fillColor ?? white
  return (
    <Drawing size={size} stroke={color} fill={color}>
      <Path d="M12 3.5a6 6 0 0 1 6 6c0 4.5 2 6.5 2 7.5H4c0-1 2-3 2-7.5a6 6 0 0 1 6-6z" />
      <Path d="M9.7 20.5a2.8 2.8 0 0 0 4.6 0M12 3.5V2.3" fill="none" />
    </Drawing>
  )
}

type ClockIconProps = { size?: Size; color?: ColorValue; fillColor?: ColorValue }

export function ClockIcon({ size, color, fillColor = 'none' }: ClockIconProps) {
  const { maroon } = useColors()
  return (
    <Drawing box={[16, 16]} size={size} stroke={color ?? maroon}>
      <Circle cx={8} cy={8} r={7} fill={fillColor} />
      <Path d="M8 4v4l2.5 1.7" />
    </Drawing>
  )
}

export function PaymentProcessingIcon() {
  const { tarvenIconRed } = useColors()
  return (
    <Drawing box={[30, 30]} stroke={tarvenIconRed}>
      <Path d={CARD_AND_CLOCK} />
    </Drawing>
  )
}

/** Money on its way back. */
export function OrderRefundedIcon() {
  const { tarvenIconRed } = useColors()
  return (
    <Drawing box={[30, 30]} stroke={tarvenIconRed}>
      <Path d={CARD_AND_RETURN} />
    </Drawing>
  )
}

export function OrderAgainIcon() {
  const { tarvenIconRed } = useColors()
  return (
    <Drawing stroke={tarvenIconRed}>
      <Path d="M3 12a9 9 0 1 0 3-6.7L3 8M3 3.5V8h4.5" />
      <Path d="M8.9 11h6.2l.5 5H8.4z" fill={tarvenIconRed} strokeWidth={1} />
      <Path d="M10.3 11v-1a1.7 1.7 0 0 1 3.4 0v1" strokeWidth={1.4} />
    </Drawing>
  )
}
