import { useEffect, useReducer } from 'react'

/** Draws a ticket anew each second while it has seconds to count: those left to cancel, or until the pickup. */
export function useCancelOrderTimer(remainingSeconds: number) {
  const [, draw] = useReducer((count: number) => count + 1, 0)
  const isCounting = remainingSeconds > 0
  useEffect(() => {
    if (!isCounting) return
    const timer = setInterval(draw, 1000)
    return () => clearInterval(timer)
  }, [isCounting])
}
