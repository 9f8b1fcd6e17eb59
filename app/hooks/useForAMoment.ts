import { useEffect, useState } from 'react'

/** Time to read a warning, in milliseconds. */
const MOMENT = 4000

/** A state that goes back to `rest` by itself. */
export function useForAMoment<Value>(rest: Value) {
  const [value, setValue] = useState(rest)
  useEffect(() => {
    if (value === rest) return
    const timer = setTimeout(() => setValue(rest), MOMENT)
    return () => clearTimeout(timer)
  }, [value, rest])
  return [value, setValue] as const
}
