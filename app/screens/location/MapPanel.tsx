import type { ReactNode } from 'react'
import { ScrollView, type StyleProp, type ViewStyle } from 'react-native'

type Props = { style?: StyleProp<ViewStyle>; children: ReactNode }

/** Lies over the lower part of the map. With the largest letters it scrolls: its head must not leave the screen. */
export const MapPanel = ({ style, children }: Props) => (
  <ScrollView bounces={false} style={[panel, style]}>
    {children}
  </ScrollView>
)

const panel = { position: 'absolute', bottom: 0, start: 0, end: 0, maxHeight: '100%' } as const
