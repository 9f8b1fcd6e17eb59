import { useEffect, useState } from 'react'
import type { Product } from '../../types/catalogue'
import type { MenuTile } from './MenuTile'
import { TilePage, TILES_PER_PAGE } from './TilePage'

/** What part of the missing tiles one frame makes: few while the customer reads on, many after a long throw. */
const SHARE_OF_FRAME = 1 / 8

type Props = {
  tiles: MenuTile[]
  pages: number
  onItemPress: (product: Product) => void
}

/** The first pages stand there at once. Later ones fill up frame by frame, so that scrolling stays smooth. */
export function MenuTiles({ tiles, pages, onItemPress }: Props) {
  const wanted = Math.min(pages * TILES_PER_PAGE, tiles.length)
  const [made, setMade] = useState(pages * TILES_PER_PAGE)

  useEffect(() => {
    if (made >= wanted) return
    const frame = requestAnimationFrame(() => setMade(made + Math.ceil((wanted - made) * SHARE_OF_FRAME)))
    return () => cancelAnimationFrame(frame)
  }, [made, wanted])

  return Array.from({ length: Math.ceil(Math.min(made, wanted) / TILES_PER_PAGE) }, (_, page) => (
    <TilePage
      key={page}
      tiles={tiles}
      page={page}
      made={Math.min(made - page * TILES_PER_PAGE, TILES_PER_PAGE)}
      onItemPress={onItemPress}
    />
  ))
}
