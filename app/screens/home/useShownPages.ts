import { startTransition, useEffect, useEffectEvent, useRef, useState } from 'react'
import { CondenseGridLayout } from './CondenseGridLayout'
import type { MenuTile } from './MenuTile'
import { TILES_PER_PAGE } from './TilePage'

/**
 * How many pages of tiles are made: two at first, and one more whenever the customer comes near the last of them.
 * `showDownTo` takes a distance from the first tile.
 */
export function useShownPages(tiles: MenuTile[]) {
  const [pages, setPages] = useState(2)
  const requestedPages = useRef(pages)
  const wantedHeight = useRef(0)
  const allPages = Math.ceil(tiles.length / TILES_PER_PAGE)

  const showMore = () => {
    // To ask again for a page that is being made would begin it anew.
    if (pages >= allPages || requestedPages.current !== pages) return
    if (CondenseGridLayout.calculateHeight(tiles.slice(0, pages * TILES_PER_PAGE)) > wantedHeight.current) return
    requestedPages.current = pages + 1
    // Scrolling goes on meanwhile.
    startTransition(() => setPages(pages + 1))
  }

  // One page may not be enough for a long throw.
  const goOn = useEffectEvent(showMore)
  useEffect(() => goOn(), [pages])

  const showDownTo = (height: number) => {
    wantedHeight.current = height
    showMore()
  }
  return { pages: Math.min(pages, allPages), showDownTo }
}
