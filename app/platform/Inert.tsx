import { View } from 'react-native'
import type { InertProps } from './Inert.types'

/** Still to be seen, but for nobody to use: neither finger nor screen reader finds what it holds. */
export const Inert = ({ isOn, style, children }: InertProps) => (
  <View
    accessibilityElementsHidden={isOn}
    importantForAccessibility={isOn ? 'no-hide-descendants' : 'auto'}
    pointerEvents={isOn ? 'none' : 'auto'}
    // Faded, what lies on top of another on Android would let it show through.
    needsOffscreenAlphaCompositing
    style={style}
  >
    {children}
  </View>
)
