import { useRef, useState } from 'react'
import type { TextInputProps } from 'react-native'
import { getLatinDigits } from '../i18n/numbers'

const countDigits = (text: string) => getLatinDigits(text).replace(/\D/g, '').length

/** Where the change from one text to the other ends. Between equal digits it can't be told apart. */
function findEndOfChange(before: string, typed: string) {
  let start = 0
  while (start < typed.length && typed[start] === before[start]) start++
  let end = typed.length
  for (let old = before.length; end > start && old > start && typed[end - 1] === before[old - 1]; old--) end--
  return end
}

/**
 * Where the caret belongs after a key was pressed at `place`. The key has made `typed` of `before`, and the field shows
 * it in groups, as `shown`: the caret goes before the same digits. Nothing at the end, where it goes by itself, and
 * after a whole number was pasted.
 */
export function findCaret(before: string, typed: string, shown: string, place = before.length) {
  const growth = typed.length - before.length
  if (Math.abs(growth) > 1) return undefined
  // The place may be an older one: it counts if it explains the whole change.
  const start = Math.min(place, place + growth)
  const isThere =
    typed.slice(place + growth) === before.slice(place) && typed.slice(0, start) === before.slice(0, start)
  const digitsBehind = countDigits(typed.slice(isThere ? place + growth : findEndOfChange(before, typed)))
  if (digitsBehind === 0) return undefined
  let caret = 0
  while (countDigits(shown.slice(caret)) > digitsBehind) caret++
  return caret
}

/** Keeps the caret where it is when a digit is corrected in the middle of a field that groups its digits. */
export function useSteadyCaret(value: string) {
  const place = useRef<number>(undefined)
  const [caret, setCaret] = useState<number>()
  const keepCaret = (typed: string, shown: string) => {
    const next = findCaret(value, typed, shown, place.current)
    place.current = next
    setCaret(next)
  }
  const onSelectionChange: TextInputProps['onSelectionChange'] = ({ nativeEvent }) => {
    place.current = nativeEvent.selection.end
    // It has come to its place: from now on the customer may move it.
    setCaret(undefined)
  }
  return { keepCaret, onSelectionChange, selection: caret === undefined ? undefined : { start: caret, end: caret } }
}
