import { memo, useDeferredValue, useEffect, useImperativeHandle, useState, type ComponentProps, type Ref } from 'react'
import { View } from 'react-native'
import { shallowEqual, useSelector } from 'react-redux'
import { noteFirstSight } from '../../../platform/firstSight'
import { getMoneyCountry } from '../../../selectors/countries'
import { getObstacles } from '../../../selectors/schedules'
import type { Product } from '../../../types/catalogue'
import { CondenseGridLayout } from './CondenseGridLayout'
import type { MenuTile } from './MenuTile'
import { TilePage, TILES_PER_PAGE } from './TilePage'
import { usePageMaker, type Waiting } from './usePageMaker'

const FIRST_PAGES = 4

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
 * The first pages stand there at once. Others follow where the customer is, one after the other, so that scrolling
 * stays smooth. What a long throw passes by waits until somebody comes near it again.
 */
export function MenuTiles({ ref, tiles, onItemPress }: Props) {
  // Another category begins with its first tiles; it needn't wait for the hundreds that may follow.
  const laterTiles = useDeferredValue(tiles)
  const pages = Math.ceil(Math.max(tiles.length, laterTiles.length) / TILES_PER_PAGE)
  const { waiting, makeAround } = usePageMaker(pages)
  // Read here for all: each of hundreds of tiles would ask the store at every action.
  const obstacles = useSelector(getObstacles, shallowEqual)
  const country = useSelector(getMoneyCountry)

  useEffect(noteFirstSight, [])

  useImperativeHandle(ref, () => ({
    showFrom(distance) {
      const tile = tiles.findIndex(({ y, height }) => y + height > distance)
      makeAround(Math.floor((tile < 0 ? tiles.length : tile) / TILES_PER_PAGE))
    },
  }))

  return (
    // The place of all tiles is kept free, so that a long throw doesn't stop at the last one that is made.
    <View style={{ height: CondenseGridLayout.calculateHeight(tiles) }}>
      {Array.from({ length: pages }, (_, page) => (
        <WaitingPage
          key={page}
          waiting={waiting}
          tiles={page < FIRST_PAGES ? tiles : laterTiles}
          page={page}
          obstacles={obstacles}
          country={country}
          onItemPress={onItemPress}
        />
      ))}
    </View>
  )
}

/** It knows by itself whether it is made: a new one needn't draw the hundreds beside it. */
const WaitingPage = memo(function WaitingPage({
  waiting,
  ...props
}: ComponentProps<typeof TilePage> & { waiting: Waiting }) {
  const { page } = props
  const [isMade, setIsMade] = useState(page < FIRST_PAGES)
  useEffect(() => {
    if (isMade) return
    waiting.set(page, () => setIsMade(true))
    return () => void waiting.delete(page)
  }, [isMade, page, waiting])
  return isMade && <TilePage {...props} />
})
