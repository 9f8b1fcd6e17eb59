import { useRef } from 'react'

/** How long the customer must have let go before another press counts, in milliseconds. */
const PAUSE = 300

/** Of a quick row of presses only the first counts. */
export function useLeadingPress<Given extends unknown[]>(onPress: (...given: Given) => void) {
  const last = useRef(-Infinity)
  return (...given: Given) => {
    const now = Date.now()
    const isFirst = now - last.current >= PAUSE
    last.current = now
    if (isFirst) onPress(...given)
  }
}
