import { View } from 'react-native'
import type { InertProps } from './Inert.types'

/** Still to be seen, but for nobody to use: neither finger nor screen reader finds what it holds. */
export const Inert = ({ isOn, style, children }: InertProps) => (
  <View
    accessibilityElementsHidden={isOn}
    importantForAccessibility={isOn ? 'no-hide-descendants' : 'auto'}
    pointerEvents={isOn ? 'none' : 'auto'}
    style={style}
  >
    {children}
  </View>
)
