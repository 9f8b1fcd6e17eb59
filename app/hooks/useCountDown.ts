import { useEffect, useState } from 'react'

/**
 * Counts the seconds down once it is started, also while the app is left. At the end, or when it is reset, all of them
 * are there again.
 */
export function useCountDown(seconds: number) {
  const [end, setEnd] = useState<number>()
  const [now, setNow] = useState(0)

  useEffect(() => {
    if (end === undefined) return
    const timer = setInterval(() => {
      setNow(Date.now())
      if (Date.now() >= end) setEnd(undefined)
    }, 1000)
    return () => clearInterval(timer)
  }, [end])

  return {
    isActive: end !== undefined,
    remainingSeconds: end === undefined ? seconds : Math.ceil((end - now) / 1000),
    startCountDown() {
      if (end !== undefined) return
      setNow(Date.now())
      setEnd(current => current ?? Date.now() + seconds * 1000)
    },
    resetCountDown: () => setEnd(undefined),
  }
}
