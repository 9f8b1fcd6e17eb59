import { useEffect, useState } from 'react'

/** Counts the seconds down once it is started. At the end, or when it is reset, all of them are there again. */
export function useCountDown(seconds: number) {
  const [left, setLeft] = useState<number>()
  const isActive = left !== undefined

  useEffect(() => {
    if (!isActive) return
    const timer = setInterval(() => setLeft(current => (current && current > 1 ? current - 1 : undefined)), 1000)
    return () => clearInterval(timer)
  }, [isActive])

  return {
    isActive,
    remainingSeconds: left ?? seconds,
    startCountDown: () => setLeft(current => current ?? seconds),
    resetCountDown: () => setLeft(undefined),
  }
}
