import { createPaletteStyles } from '../../contexts/paletteStyles'

const RADIUS = 15

/** The boxes below "Order options" have one shape, and their words one edge. */
export const useOptionBoxStyles = createPaletteStyles(palette => ({
  box: { borderRadius: RADIUS, backgroundColor: palette.white },
  lowerEdge: { overflow: 'hidden', borderBottomStartRadius: RADIUS, borderBottomEndRadius: RADIUS },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 60,
    paddingHorizontal: 16,
    paddingVertical: 12,
  },
  sign: { width: 28, alignItems: 'center' },
}))
