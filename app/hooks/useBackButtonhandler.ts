import { useRef } from 'react'
import { onBackPress } from '../platform/backButton'

/**
 * Android's back button runs the callback in place of the navigation's own way back: from `backButtonEffect`, which the
 * screen runs when it opens, until it leaves or calls `remove`.
 */
export function useBackButtonhandler(callback: () => void) {
  const stop = useRef<() => void>(undefined)

  function remove() {
    stop.current?.()
    stop.current = undefined
  }

  function backButtonEffect() {
    stop.current = onBackPress(() => {
      callback()
      return true
    })
    return remove
  }

  return { backButtonEffect, remove }
}
