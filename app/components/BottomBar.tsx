import type { ReactNode } from 'react'
import { View, type StyleProp, type ViewStyle } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { createPaletteStyles } from '../contexts/paletteStyles'

/** Holds the main action at the lower edge of a screen. */
export function BottomBar({ style, children }: { style?: StyleProp<ViewStyle>; children: ReactNode }) {
  const { bottom } = useSafeAreaInsets()
  return <View style={[useBottomBarStyles().bar, { paddingBottom: Math.max(bottom, 12) }, style]}>{children}</View>
}

const useBottomBarStyles = createPaletteStyles(palette => ({
  bar: {
    paddingTop: 12,
    paddingHorizontal: 20,
    backgroundColor: palette.white,
    boxShadow: `0 -4px 16px ${palette.black10}`,
  },
}))
