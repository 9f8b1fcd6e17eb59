import type { ReactNode } from 'react'
import { CardRow } from '../../components/CardRow'
import { createPaletteStyles } from '../../contexts/paletteStyles'

/** Tiles side by side, out to the edges of the screen: those that are only half in sight tell that there are more. */
export const CarTiles = ({ label, children }: { label: string; children: ReactNode }) => (
  <CardRow role="radiogroup" aria-label={label} testID="car-carousel" style={row} contentContainerStyle={tiles}>
    {children}
  </CardRow>
)

const row = { flexGrow: 0, marginHorizontal: -16 }
const tiles = { gap: 8, paddingHorizontal: 16, paddingVertical: 4 }

export const useCarTileStyles = createPaletteStyles(palette => ({
  tile: {
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    padding: 8,
    borderWidth: 1,
    borderRadius: 6,
    borderColor: palette.dullWhite,
    backgroundColor: palette.white,
  },
  chosen: { borderColor: palette.deepRed, backgroundColor: palette.tarvenRed03 },
  words: { textAlign: 'center', color: palette.maroon },
}))
