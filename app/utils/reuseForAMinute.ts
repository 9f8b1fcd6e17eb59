import { CACHE_BURST_INTERVAL } from './staleTimes'

/**
 * Lets the answers of a function that looks at the clock be used again for a minute, each for the same arguments. For
 * what is asked for every product at every look at the menu.
 */
export function reuseForAMinute<Arguments extends unknown[], Answer>(compute: (...values: Arguments) => Answer) {
  const known = new Map<string, { answer: Answer; since: number }>()
  return (...values: Arguments): Answer => {
    const key = JSON.stringify(values)
    const entry = known.get(key)
    // Either way: a clock that is set back must not keep an answer alive.
    if (entry && Math.abs(Date.now() - entry.since) < CACHE_BURST_INTERVAL) return entry.answer
    const answer = compute(...values)
    known.set(key, { answer, since: Date.now() })
    return answer
  }
}
