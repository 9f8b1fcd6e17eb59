import { Circle, Path } from 'react-native-svg'
import { useColors } from '../contexts/colors'
import { Drawing, type Size } from './Drawing'

/** A flame: the calories of a product. */
export function NutritionalIcon() {
  const { tarvenIconRed } = useColors()
  return (
    <Drawing size={20} stroke={tarvenIconRed}>
      <Path d="M12 21.5c-4 0-7-2.8-7-6.8 0-3.2 2-5.2 3.5-7.4C9.7 5.6 10 4 9.8 2.5c3.3 1.4 5.3 4 5.3 7.2.9-.6 1.5-1.6 1.7-2.7 1.4 1.9 2.2 4.3 2.2 7 0 4.4-3 7.5-7 7.5zM12 21.5c-1.8 0-3-1.2-3-3 0-1.9 1.7-2.7 2.5-4.5 2.2 1 3.5 2.5 3.5 4.5 0 1.8-1.2 3-3 3z" />
    </Drawing>
  )
}

/** A salt shaker: much salt. */
export function SaltIcon({ size }: { size?: Size }) {
  const { maroon } = useColors()
  return (
    <Drawing size={size} stroke={maroon}>
      <Path d="M8.3 8.5a3.7 5 0 0 1 7.4 0zM8.3 8.5L6.8 19.3a2 2 0 0 0 2 2.2h6.4a2 2 0 0 0 2-2.2L15.7 8.5M7.6 14h8.8" />
      <Path d="M10.8 6h.01M13.2 6h.01" strokeWidth={1.4} />
    </Drawing>
  )
}

/** A walker: how long it takes to burn a product. */
export function WalkIcon({ size }: { size?: Size }) {
  const { maroon } = useColors()
  return (
    <Drawing size={size} stroke={maroon}>
      <Circle cx={13} cy={3.8} r={1.5} fill={maroon} strokeWidth={1} />
      <Path d="M12.5 8.5l-1.7 6 3.2 2.7 1.2 4.3M10 16.5l-2 5M7.5 12.5l1-2.7 4-1.3 2 3 3 1" />
    </Drawing>
  )
}
