import type { ColorValue } from 'react-native'
import { Path } from 'react-native-svg'
import { useColors } from '../contexts/colors'
import { Drawing, type Size } from './Drawing'

export const FrontCarIcon = ({ fillColor, size }: { fillColor?: ColorValue; size?: Size }) => (
  <Drawing box={[20, 15]} size={size} fill={fillColor}>
    <Path
      fillRule="evenodd"
      d="M6.4 0h7.2a2.5 2.5 0 0 1 2.4 1.7L17.3 5.6A3.2 3.2 0 0 1 20 8.8v2.7a1.2 1.2 0 0 1-1.2 1.2h-.3v1.1a1.2 1.2 0 0 1-1.2 1.2h-1.2a1.2 1.2 0 0 1-1.2-1.2v-1.1H5.1v1.1A1.2 1.2 0 0 1 3.9 15H2.7a1.2 1.2 0 0 1-1.2-1.2v-1.1h-.3A1.2 1.2 0 0 1 0 11.5V8.8a3.2 3.2 0 0 1 2.7-3.2L4 1.7A2.5 2.5 0 0 1 6.4 0zM6.6 1.8a.8.8 0 0 0-.8.6L4.8 5.5h10.4l-1-3.1a.8.8 0 0 0-.8-.6zM4.3 7.7a1.4 1.4 0 1 0 0 2.8 1.4 1.4 0 0 0 0-2.8zM15.7 7.7a1.4 1.4 0 1 0 0 2.8 1.4 1.4 0 0 0 0-2.8z"
    />
  </Drawing>
)

/** A car from the side. */
export function CarIcon({ color }: { color?: ColorValue }) {
  const { white } = useColors()
  return (
    <Drawing size={20} fill={color ?? white}>
      <Path
        fillRule="evenodd"
        d="M8.4 4.7h4.7c1.1 0 2.1.5 2.8 1.3l3 3.6 2.3.6A2.5 2.5 0 0 1 23 12.6v3a1.4 1.4 0 0 1-1.4 1.4h-.8a3.6 3.6 0 0 0-7.2 0h-3.2a3.6 3.6 0 0 0-7.2 0h-.8A1.4 1.4 0 0 1 1 15.6v-3.1a2.5 2.5 0 0 1 1.7-2.4l1.1-.4 1.8-3.3A3.2 3.2 0 0 1 8.4 4.7zM8.5 6.6c-.5 0-1 .3-1.2.7L6 9.7h4.4V6.6zM12.3 6.6v3.1h4.3l-2.1-2.5a1.8 1.8 0 0 0-1.4-.6zM9.1 17a2.3 2.3 0 1 1-4.6 0 2.3 2.3 0 0 1 4.6 0zM19.5 17a2.3 2.3 0 1 1-4.6 0 2.3 2.3 0 0 1 4.6 0z"
      />
    </Drawing>
  )
}
