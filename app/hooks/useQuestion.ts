import { useEffect, useRef } from 'react'
import { DISMISSED, showDialog, type Dialog } from '../platform/dialogs'

/**
 * For a question whose answer does something: dialogs wait in a queue, and after a double tap each would do it. Asks one
 * at a time, and takes the question back when the screen goes.
 */
export function useQuestion() {
  const open = useRef<AbortController>(undefined)
  useEffect(() => () => open.current?.abort(), [])

  /** Gives the place of the pressed button. */
  return async function ask(dialog: Omit<Dialog, 'signal'>) {
    if (open.current) return DISMISSED
    open.current = new AbortController()
    const answer = await showDialog({ ...dialog, signal: open.current.signal })
    open.current = undefined
    return answer
  }
}
