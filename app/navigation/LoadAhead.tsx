import { useEffect } from 'react'
import { useSelector } from 'react-redux'
import { whenIdle } from '../platform/idle'
import { isMenuEmpty } from '../selectors/menus'

type Late = { load: () => Promise<void> }

/** Loads the screens that come next, one after the other, once the menu stands and nothing else is to do. */
export function LoadAhead({ screens }: { screens: readonly Late[] }) {
  const hasMenu = !useSelector(isMenuEmpty)
  useEffect(() => {
    if (!hasMenu) return
    let stop = () => {}
    let isOver = false
    const loadNext = ([next, ...others]: readonly Late[]) => {
      if (!next || isOver) return
      const goOn = () => loadNext(others)
      // One that is lost now is asked for again when it is opened.
      stop = whenIdle(() => void next.load().then(goOn, goOn))
    }
    loadNext(screens)
    return () => {
      isOver = true
      stop()
    }
  }, [screens, hasMenu])
  return null
}
