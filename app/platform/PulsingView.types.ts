import type { ReactNode } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'

export type PulsingViewProps = { style?: StyleProp<ViewStyle>; children?: ReactNode }

export const PULSE = { faintest: 0.5, duration: 800 }
