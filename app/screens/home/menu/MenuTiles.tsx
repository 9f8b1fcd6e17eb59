import {
  memo,
  startTransition,
  useDeferredValue,
  useEffect,
  useImperativeHandle,
  useRef,
  useState,
  type ComponentProps,
  type Ref,
} from 'react'
import { View } from 'react-native'
import { shallowEqual, useSelector } from 'react-redux'
import { noteFirstSight } from '../../../platform/firstSight'
import { whenIdle } from '../../../platform/idle'
import { arePicturesPatient } from '../../../platform/Picture'
import { getMoneyCountry } from '../../../selectors/countries'
import { getObstacles } from '../../../selectors/schedules'
import type { Product } from '../../../types/catalogue'
import { CondenseGridLayout } from './CondenseGridLayout'
import type { MenuTile } from './MenuTile'
import { TilePage, TILES_PER_PAGE } from './TilePage'

const FIRST_PAGES = 4

/** What a page may take on a slow phone, in milliseconds. */
const REST = 20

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

/** What makes each page that isn't made yet, by its number. */
type Waiting = Map<number, () => void>

function usePageMaker(pages: number) {
  const [waiting] = useState<Waiting>(() => new Map())
  const pageInSight = useRef<number>(undefined)
  const asked = useRef<() => void>(undefined)
  const frame = useRef<number>(undefined)
  useEffect(
    () => () => {
      if (frame.current) cancelAnimationFrame(frame.current)
      frame.current = undefined
    },
    [],
  )

  function makeNext() {
    const make = NEAR.map(distance => waiting.get((pageInSight.current ?? 0) + distance)).find(Boolean)
    // A page may take several frames on a slow phone; the next one waits for it.
    if (make && make !== asked.current) startTransition(make)
    asked.current = make
    frame.current = make && requestAnimationFrame(makeNext)
  }

  function makeAround(page: number) {
    pageInSight.current = page
    frame.current ??= requestAnimationFrame(makeNext)
  }
  // A menu that grows goes on where the customer already is.
  useEffect(() => {
    if (pageInSight.current !== undefined) makeAround(pageInSight.current)
    // eslint-disable-next-line react-hooks/exhaustive-deps -- once for each length
  }, [pages])
  // Whoever rests a moment finds the whole menu made, and scrolls through it without a wait.
  useEffect(() => {
    if (!arePicturesPatient) return
    const makeNextAtRest = () =>
      whenIdle(() => {
        const [make] = waiting.values()
        if (!make) return
        make()
        stop = makeNextAtRest()
      }, REST)
    let stop = makeNextAtRest()
    return () => stop()
  }, [pages, waiting])
  return { waiting, makeAround }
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
