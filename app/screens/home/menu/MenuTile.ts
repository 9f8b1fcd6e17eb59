import type { MenuEntry } from '../../../types/catalogue'

/** Where an entry of the menu stands, in pixels from the upper corner at the start of the line. */
export type MenuTile = { x: number; y: number; width: number; height: number; imageUrl: string; data: MenuEntry }

/** Free at each side of the tiles: half of what lies between them. */
export const MENU_SIDE = 2.5

/** A dish that came without a size is still sold. */
const toUnits = (size: number) => Math.max(1, Math.round(size) || 1)

/** In units of the menu's grid. A chosen category has sizes of its own. */
export const getTileSize = (entry: MenuEntry, isFiltered: boolean) => ({
  width: toUnits(isFiltered ? entry.filterWidth : entry.width),
  height: toUnits(isFiltered ? entry.filterHeight : entry.height),
})
