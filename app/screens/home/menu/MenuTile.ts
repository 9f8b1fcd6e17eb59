import type { MenuEntry } from '../../../types/catalogue'

/** Where an entry of the menu stands, in pixels from the upper corner at the start of the line. */
export type MenuTile = { x: number; y: number; width: number; height: number; imageUrl: string; data: MenuEntry }

/** Free at each side of the tiles: half of what lies between them. */
export const MENU_SIDE = 2.5
