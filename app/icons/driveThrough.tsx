import { Circle, Path } from 'react-native-svg'
import { useColors } from '../contexts/colors'
import { FrontCarIcon } from './cars'
import { Drawing, type DrawingProps } from './Drawing'

/** The pictures of the instructions: outlines with the brand's colours inside. */
function Picture({ size = 130, children }: Pick<DrawingProps, 'size' | 'children'>) {
  const { maroon } = useColors()
  return (
    <Drawing box={[48, 48]} size={size} stroke={maroon}>
      {children}
    </Drawing>
  )
}

/** A car under the canopy of the drive-through. */
export function ZolkThruPickupIcon({ size }: Pick<DrawingProps, 'size'>) {
  const { tarvenIconRed, yellowGradient, white } = useColors()
  return (
    <Picture size={size}>
      <Path d="M7 15v28M41 15v28" />
      <Path d="M7 5h34l3.5 8a2 2 0 0 1-2 2.5h-37a2 2 0 0 1-2-2.5z" fill={yellowGradient} />
      <Path d="M16 5l-1.5 10.5M24 5v10.5M32 5l1.5 10.5" />
      <Path
        d="M19 21.5h10a3 3 0 0 1 2.8 2l1.9 5.5a4 4 0 0 1 3.3 4v5.5a2 2 0 0 1-2 2H13a2 2 0 0 1-2-2V33a4 4 0 0 1 3.3-4l1.9-5.5a3 3 0 0 1 2.8-2z"
        fill={tarvenIconRed}
      />
      <Path d="M19.5 25h9l1.3 4H18.2z" fill={white} />
      <Path d="M13.5 40.5h4.5V43h-4.5zM30 40.5h4.5V43H30z" fill={white} />
      <Path d="M16 34.5h1.5M30.5 34.5H32M21.5 36h5" />
    </Picture>
  )
}

/** A terminal on its stand. */
export function KioskIcon() {
  const { tarvenIconRed, yellowGradient, white } = useColors()
  return (
    <Picture>
      <Path d="M20 35h8v7h-8z" fill={tarvenIconRed} />
      <Path d="M13 42h22" />
      <Path
        d="M14 4h20a3.5 3.5 0 0 1 3.5 3.5v24A3.5 3.5 0 0 1 34 35H14a3.5 3.5 0 0 1-3.5-3.5v-24A3.5 3.5 0 0 1 14 4z"
        fill={tarvenIconRed}
      />
      <Path d="M15 9h18v17H15z" fill={white} />
      <Path d="M18.5 17c0-2.8 2.3-4.5 5.5-4.5s5.5 1.7 5.5 4.5z" fill={yellowGradient} />
      <Path d="M18.5 21.5h11M22.5 30.5h3" />
    </Picture>
  )
}

/** The order's code on the phone. */
export function OrderTicketIcon() {
  const { tarvenIconRed, yellowGradient, white } = useColors()
  return (
    <Picture>
      <Path d="M15 3.5h18a4 4 0 0 1 4 4v33a4 4 0 0 1-4 4H15a4 4 0 0 1-4-4v-33a4 4 0 0 1 4-4z" fill={tarvenIconRed} />
      <Path d="M11 10h26v26H11z" fill={white} />
      <Path d="M16 15h5.5v5.5H16zM26.5 15H32v5.5h-5.5zM16 25.5h5.5V31H16z" fill={yellowGradient} />
      <Path d="M26.5 25.5h.01M32 25.5V28M26.5 31H29M32 31.5h.01M22.5 40.3h3" />
    </Picture>
  )
}

/** The lane to take. */
export function LaneIcon() {
  const { tarvenIconRed, yellowGradient } = useColors()
  return (
    <Picture>
      <Path d="M15 5h18l10 38H5z" fill={yellowGradient} />
      <Path d="M24 12l8 9.5h-4.5V35h-7V21.5H16z" fill={tarvenIconRed} />
    </Picture>
  )
}

export function RedTickIcon() {
  const { tarvenIconRed, white } = useColors()
  return (
    <Picture>
      <Circle cx={24} cy={24} r={18} fill={tarvenIconRed} />
      <Path d="M16 24.5l5.5 5.5L32 18.5" stroke={white} strokeWidth={4} />
    </Picture>
  )
}

/** On the red cards. */
export function ZolkThruIcon() {
  const { white } = useColors()
  return <FrontCarIcon fillColor={white} size={40} />
}
