import { useState } from 'react'

/** A category that holds nothing here leaves in place what was shown before. */
export function useLastFilled<Entry>(list: Entry[]) {
  const [kept, setKept] = useState(list)
  if (list.length > 0 && list !== kept) setKept(list)
  return list.length > 0 ? list : kept
}
