import { useEffect } from 'react'
import { useRedraw } from './useRedraw'

/** Draws a ticket anew, usually each second, while it has seconds to count: those left to cancel, or until the pickup. */
export function useCancelOrderTimer(remainingSeconds: number, interval = 1000) {
  const draw = useRedraw()
  const isCounting = remainingSeconds > 0
  useEffect(() => {
    if (!isCounting) return
    const timer = setInterval(draw, interval)
    return () => clearInterval(timer)
  }, [isCounting, interval, draw])
}
