import { View } from 'react-native'
import type { InertProps } from './Inert.types'

/** Without it the Tab key would walk into what lies out of sight, and the browser would scroll there. */
export const Inert = ({ isOn, style, children }: InertProps) => (
  <View style={style} {...{ inert: isOn }}>
    {children}
  </View>
)
