import { startTransition, useEffect, useEffectEvent, useRef, useState } from 'react'
import { CondenseGridLayout } from './CondenseGridLayout'
import type { MenuTile } from './MenuTile'

const ITEMS_PER_PAGE = 10

/**
 * The tiles are made page by page, two at first and then as the customer comes nearer to the last of them. `showDownTo`
 * takes a distance from the first tile.
 */
export function useShownTiles(tiles: MenuTile[]) {
  const [page, setPage] = useState(1)
  const requestedPage = useRef(page)
  const wantedHeight = useRef(0)

  const hasMore = tiles.length > page * ITEMS_PER_PAGE
  const shown = hasMore ? tiles.slice(0, (page + 1) * ITEMS_PER_PAGE) : tiles

  const showMore = () => {
    // To ask again for a page that is being made would begin it anew.
    if (!hasMore || requestedPage.current !== page) return
    if (CondenseGridLayout.calculateHeight(shown) > wantedHeight.current) return
    requestedPage.current = page + 1
    // Scrolling goes on meanwhile.
    startTransition(() => setPage(page + 1))
  }

  // One page may not be enough for a long throw.
  const goOn = useEffectEvent(showMore)
  useEffect(() => goOn(), [page])

  const showDownTo = (height: number) => {
    wantedHeight.current = height
    showMore()
  }
  return { shown, showDownTo }
}
