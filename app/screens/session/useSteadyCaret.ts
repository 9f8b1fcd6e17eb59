import { useState } from 'react'
import { getLatinDigits } from '../../i18n/numbers'

const countDigits = (text: string) => getLatinDigits(text).replace(/\D/g, '').length

/**
 * Where the caret belongs after one key has made `typed` of `before`, and that reads `shown` once it is grouped: before the
 * same digits. Nothing at the end, where it goes by itself, and after a whole number was pasted.
 */
export function findCaret(before: string, typed: string, shown: string) {
  if (Math.abs(typed.length - before.length) > 1) return undefined
  let start = 0
  while (start < typed.length && typed[start] === before[start]) start++
  let end = typed.length
  for (let old = before.length; end > start && old > start && typed[end - 1] === before[old - 1]; old--) end--
  const digitsBehind = countDigits(typed.slice(end))
  if (digitsBehind === 0) return undefined
  let caret = 0
  while (countDigits(shown.slice(caret)) > digitsBehind) caret++
  return caret
}

/** In a field that groups its digits, whoever corrects one in the middle stays there. */
export function useSteadyCaret(value: string) {
  const [caret, setCaret] = useState<number>()
  return {
    keepCaret: (typed: string, shown: string) => setCaret(findCaret(value, typed, shown)),
    selection: caret === undefined ? undefined : { start: caret, end: caret },
    // It has come to its place: from now on the customer may move it.
    onSelectionChange: () => setCaret(undefined),
  }
}
