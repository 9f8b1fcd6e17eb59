import { useEffect, useRef, useState } from 'react'

/**
 * Draws a ticket anew each second while its order can still be cancelled. The ticket runs `cancelOrderTimerEffect` when it
 * opens and whenever `refresh` changes.
 */
export function useCancelOrderTimer(remainingSeconds: number) {
  const [refresh, setRefresh] = useState(true)
  const tick = useRef<ReturnType<typeof setInterval>>(undefined)

  const clearTimer = () => clearInterval(tick.current)

  function cancelOrderTimerEffect() {
    if (remainingSeconds <= 0) return
    const timer = setInterval(() => setRefresh(!refresh), 1000)
    tick.current = timer
    return () => clearInterval(timer)
  }

  useEffect(() => {
    if (remainingSeconds <= 0) clearTimer()
  }, [remainingSeconds])

  return { refresh, clearTimer, cancelOrderTimerEffect }
}
