import type { ScrollView } from 'react-native'

/** A browser counts a row that is read from the right from its other end, backwards. */
export function scrollRow(row: ScrollView, x: number) {
  const element: unknown = row.getScrollableNode()
  if (!(element instanceof HTMLElement)) return
  const isFromRight = getComputedStyle(element).direction === 'rtl'
  const left = isFromRight ? x - (element.scrollWidth - element.clientWidth) : x
  element.scroll({ left, behavior: 'smooth' })
}
