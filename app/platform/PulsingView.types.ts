import type { ReactNode } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'

export type PulsingViewProps = {
  style?: StyleProp<ViewStyle>
  children?: ReactNode
  /** The opacity it fades to. */
  faintest?: number
  /** From full to faintest, in milliseconds. */
  duration?: number
}

export const PULSE = { faintest: 0.5, duration: 800 }
