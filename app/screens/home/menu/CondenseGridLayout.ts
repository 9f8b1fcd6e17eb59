import type { MenuEntry } from '../../../types/catalogue'
import { MENU_COLUMNS, screenWidth } from '../../../utils/layoutSizes'
import { Grid } from './Grid'
import { getTileSize, type MenuTile } from './MenuTile'

type Block = { width: number; height: number; data: MenuEntry }

type Placed = Block & { x: number; y: number }

/** Longer menus keep the order in which the server has laid them out. */
const SHORTEST_UNSORTED = 25

const GAP = 5

/** Packs tiles of different sizes into a mosaic, from the top down and without holes wherever they allow. */
export class CondenseGridLayout {
  private readonly grid: Grid

  constructor(columns = MENU_COLUMNS) {
    this.grid = new Grid(columns)
  }

  pack(blocks: readonly Block[]) {
    const { grid } = this
    const queue = [...blocks]
    if (queue.length < SHORTEST_UNSORTED) CondenseGridLayout.sortByAreaAndHeight(queue)
    const items: Placed[] = []
    for (let index = 0; index < queue.length; index++) {
      let cell = grid.firstAvailableCell()
      const next = queue[index]
      if (!cell || !next) continue
      let block = next
      if (!grid.fitsAtCell(cell, next)) {
        // A narrower one is pulled forward; what didn't fit waits in its place.
        const free = grid.getRemainingColumns(cell)
        const position = queue.findIndex(({ width }, later) => later > index && width <= free)
        const narrower = queue[position]
        if (narrower) {
          queue[position] = next
          block = narrower
        } else cell = grid.findFittingCell(next)
      }
      if (!cell) continue
      grid.markAsUsed(cell, block)
      items.push({ ...block, x: cell.column, y: cell.row })
    }
    return { height: CondenseGridLayout.calculateHeight(items), items }
  }

  static sortByAreaAndHeight(blocks: Block[]) {
    blocks.sort((one, other) => other.width * other.height - one.width * one.height || other.height - one.height)
  }

  static calculateHeight(items: readonly { y: number; height: number }[]) {
    return items.reduce((height, item) => Math.max(height, item.y + item.height), 0)
  }

  /** The tiles of a menu in pixels. */
  static createFromMenuItems(entries: readonly MenuEntry[], isFiltered: boolean, columns = MENU_COLUMNS, gap = GAP) {
    const blocks = entries.map(data => ({ ...getTileSize(data, isFiltered), data }))
    const { height, items } = new CondenseGridLayout(columns).pack(blocks)
    const unit = screenWidth / columns
    return {
      height: height * unit,
      items: items.map(({ x, y, width, height, data }): MenuTile => ({
        x: x * unit,
        y: y * unit,
        width: width * unit - gap,
        height: height * unit - gap,
        imageUrl: isFiltered ? data.filterImageUrl : data.imageUrl,
        data,
      })),
    }
  }
}
