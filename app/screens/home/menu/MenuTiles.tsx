import { useDeferredValue, useEffect, useImperativeHandle, useState, type Ref } from 'react'
import { View } from 'react-native'
import { noteFirstSight } from '../../../platform/firstSight'
import type { Product } from '../../../types/catalogue'
import { CondenseGridLayout } from './CondenseGridLayout'
import type { MenuTile } from './MenuTile'
import { TilePage, TILES_PER_PAGE } from './TilePage'

const FIRST_PAGES = [0, 1, 2, 3]

/** Which pages are made around the one at the top of the screen: first what is in sight, then what comes next. */
const NEAR = [0, 1, 2, 3, 4, 5, 6, 7, 8, -1, -2, -3, -4]

export type MenuTilesControls = {
  /** To be told whenever the menu moves: how far below the first tile the screen begins. */
  showFrom: (distance: number) => void
}

type Props = {
  ref: Ref<MenuTilesControls>
  tiles: MenuTile[]
  onItemPress: (product: Product) => void
}

/**
 * The first pages stand there at once. Others follow where the customer is, one in each frame, so that scrolling stays
 * smooth. What a long throw passes by waits until somebody comes near it again.
 */
export function MenuTiles({ ref, tiles, onItemPress }: Props) {
  const [made, setMade] = useState(FIRST_PAGES)
  const [pageInSight, setPageInSight] = useState<number>()
  const pages = Math.ceil(tiles.length / TILES_PER_PAGE)
  // Another category begins with its first tiles; it needn't wait for the hundreds that may follow.
  const laterTiles = useDeferredValue(tiles)

  useEffect(noteFirstSight, [])

  useImperativeHandle(ref, () => ({
    showFrom(distance) {
      const tile = tiles.findIndex(({ y, height }) => y + height > distance)
      setPageInSight(Math.floor((tile < 0 ? tiles.length : tile) / TILES_PER_PAGE))
    },
  }))

  useEffect(() => {
    if (pageInSight === undefined) return
    const near = NEAR.map(distance => pageInSight + distance)
    const next = near.find(page => page >= 0 && page < pages && !made.includes(page))
    if (next === undefined) return
    const frame = requestAnimationFrame(() => setMade([...made, next].sort((one, other) => one - other)))
    return () => cancelAnimationFrame(frame)
  }, [made, pageInSight, pages])

  return (
    // The place of all tiles is kept free, so that a long throw doesn't stop at the last one that is made.
    <View style={{ height: CondenseGridLayout.calculateHeight(tiles) }}>
      {made.map(page => (
        <TilePage
          key={page}
          tiles={FIRST_PAGES.includes(page) ? tiles : laterTiles}
          page={page}
          onItemPress={onItemPress}
        />
      ))}
    </View>
  )
}
