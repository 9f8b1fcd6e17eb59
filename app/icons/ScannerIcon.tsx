import type { ColorValue } from 'react-native'
import { Path } from 'react-native-svg'
import { colors } from '../theme/colors'
import { Drawing } from './Drawing'

/** A code in the frame of the camera. */
export const ScannerIcon = ({ color = colors.tarvenBrightRed }: { color?: ColorValue }) => (
  <Drawing box={[67, 68]} stroke={color} strokeWidth={2.5}>
    <Path d="M2 18V8a6 6 0 0 1 6-6h10M49 2h10a6 6 0 0 1 6 6v10M65 50v10a6 6 0 0 1-6 6H49M18 66H8a6 6 0 0 1-6-6V50" />
    <Path d="M16 16h13v13H16zM38 16h13v13H38zM16 39h13v13H16z" />
    <Path d="M22.5 22.5h.01M44.5 22.5h.01M22.5 45.5h.01" strokeWidth={4} />
    <Path d="M38 39h5.5v5.5M51 39v5.5M38 52h5.5M51 51.5v.5" />
  </Drawing>
)
