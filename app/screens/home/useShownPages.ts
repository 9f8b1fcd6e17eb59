import { useState } from 'react'
import { CondenseGridLayout } from './CondenseGridLayout'
import type { MenuTile } from './MenuTile'
import { TILES_PER_PAGE } from './TilePage'

/**
 * How many pages of tiles are shown: two at first, and more whenever the customer comes near the last of them.
 * `showDownTo` takes a distance from the first tile.
 */
export function useShownPages(tiles: MenuTile[]) {
  const [pages, setPages] = useState(2)
  const allPages = Math.ceil(tiles.length / TILES_PER_PAGE)

  const showDownTo = (height: number) => {
    let wanted = pages
    while (wanted < allPages && CondenseGridLayout.calculateHeight(tiles.slice(0, wanted * TILES_PER_PAGE)) <= height) {
      wanted++
    }
    if (wanted > pages) setPages(wanted)
  }
  return { pages: Math.min(pages, allPages), showDownTo }
}
