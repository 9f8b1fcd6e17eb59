import { startTransition, useEffect, useRef, useState } from 'react'
import { whenIdle } from '../../../platform/idle'

/** Which pages are made around the one at the top of the screen: first what is in sight, then what comes next. */
const NEAR = [0, 1, 2, 3, 4, 5, 6, 7, 8, -1, -2, -3, -4]

/** What makes each page that isn't made yet, by its number. */
export type Waiting = Map<number, () => void>

/** Makes the pages of the menu one after the other, first those around the customer. */
export function usePageMaker(pages: number) {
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
  // A menu that grows goes on where the customer already is. Before the first movement there is time for the next pages.
  useEffect(() => {
    if (pageInSight.current === undefined) return whenIdle(() => makeAround(pageInSight.current ?? 0))
    makeAround(pageInSight.current)
    // eslint-disable-next-line react-hooks/exhaustive-deps -- once for each length
  }, [pages])
  return { waiting, makeAround }
}
