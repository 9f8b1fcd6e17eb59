import type { HeroItem } from '../types/catalogue'

// Filters of the menu that are no category of the server's.
export const ALL_FILTER = 'all'
export const COMBOS = 'combos'

/** In the list of a product's times on sale: it can't be ordered now. */
export const UNAVAILABLE = 'unavailable'

/** A product with more sodium than this carries the high-salt mark, in Saudi Arabia. */
export const HIGHEST_SALT = 1999

/** What a press on an entry of the home carousel does. */
export const HERO_SECTION_TYPE = {
  MENU_ITEM: 'MenuItem',
  LABEL: 'Label',
  URL: 'URL',
  IMAGE: 'Image',
} as const satisfies Record<string, HeroItem['type']>
