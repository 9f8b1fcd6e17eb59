import type { ReactNode } from 'react'
import { View, type StyleProp, type ViewStyle } from 'react-native'
import { createPaletteStyles } from '../contexts/paletteStyles'

/** A white sheet on the grey page. */
export const Card = ({ style, children }: { style?: StyleProp<ViewStyle>; children?: ReactNode }) => (
  <View style={[useCardStyles().card, style]}>{children}</View>
)

export const useCardStyles = createPaletteStyles(palette => ({
  card: { borderRadius: 6, backgroundColor: palette.white, boxShadow: `0 3px 6px ${palette.shadowBlack}` },
}))
