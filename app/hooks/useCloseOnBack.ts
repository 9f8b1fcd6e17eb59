import { useEffect, useRef } from 'react'
import { onBackPress } from '../platform/backButton'
import { followScreen } from '../platform/navigation'

/** Android's back button closes what lies open over the screen, and not the screen. */
export function useCloseOnBack(isOpen: boolean, close: () => void) {
  const latest = useRef(close)
  useEffect(() => {
    latest.current = close
  })
  useEffect(() => {
    if (!isOpen) return
    const isShown = followScreen()
    return onBackPress(() => {
      // Another screen lies above: the press is meant for that one.
      if (!isShown()) return false
      latest.current()
      return true
    })
  }, [isOpen])
}
