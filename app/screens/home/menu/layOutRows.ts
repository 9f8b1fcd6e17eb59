import type { MenuEntry } from '../../../types/catalogue'
import { getMenuItemHeight, getMenuItemWidth, MENU_COLUMNS, screenWidth } from '../../../utils/layoutSizes'
import { getTileSize, MENU_SIDE, type MenuTile } from './MenuTile'

const SIDE = 2.5

// Three of the smallest tiles reach from one side to the other.
const PITCH = (screenWidth - 2 * (MENU_SIDE + SIDE) - getMenuItemWidth(1)) / (MENU_COLUMNS - 1)
const GAP = PITCH - getMenuItemWidth(1)

/** The general menu keeps the server's order: a tile that has no room left in its row begins the next one. */
export function layOutRows(entries: readonly MenuEntry[], isFiltered: boolean) {
  let column = 0
  let y = 0
  let rowHeight = 0
  return entries.map((data): MenuTile => {
    const { width: units, height: rows } = getTileSize(data, isFiltered)
    const height = getMenuItemHeight(rows)
    if (column > 0 && column + units > MENU_COLUMNS) {
      y += rowHeight + GAP
      column = 0
      rowHeight = 0
    }
    const x = SIDE + column * PITCH
    column += units
    rowHeight = Math.max(rowHeight, height)
    const imageUrl = isFiltered ? data.filterImageUrl : data.imageUrl
    return { x, y, width: getMenuItemWidth(units), height, imageUrl, data }
  })
}
