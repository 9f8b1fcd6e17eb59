import type { MenuEntry } from '../../types/catalogue'

/** Where an entry of the menu stands, in pixels from the upper corner at the start of the line. */
export type MenuTile = { x: number; y: number; width: number; height: number; imageUrl: string; data: MenuEntry }
