import { View } from 'react-native'
import { useColors } from '../contexts/colors'
import { TickIcon } from '../icons/signs'

/** Whether something is chosen. The control around it says so to screen readers. */
export function Tick({ isOn, size = 24 }: { isOn: boolean; size?: number }) {
  const { deepRed, white, gray } = useColors()
  const look = isOn ? { backgroundColor: deepRed, borderColor: deepRed } : { backgroundColor: white, borderColor: gray }
  return (
    <View style={[circle, { width: size, height: size }, look]}>{isOn && <TickIcon color={white} size={size} />}</View>
  )
}

const circle = { alignItems: 'center', justifyContent: 'center', borderWidth: 1, borderRadius: 100 } as const
