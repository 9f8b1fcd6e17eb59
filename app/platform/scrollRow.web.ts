import type { NativeScrollEvent, ScrollView } from 'react-native'

/** A browser counts a row that is read from the right from its other end, backwards. */
export function scrollRow(row: ScrollView, x: number, animated = true) {
  const element: unknown = row.getScrollableNode()
  if (!(element instanceof HTMLElement)) return
  const isFromRight = getComputedStyle(element).direction === 'rtl'
  const left = isFromRight ? x - (element.scrollWidth - element.clientWidth) : x
  element.scroll({ left, behavior: animated ? 'smooth' : 'instant' })
}

export function readRow({ contentOffset, contentSize, layoutMeasurement }: NativeScrollEvent) {
  const isFromRight = document.documentElement.dir === 'rtl'
  return isFromRight ? contentOffset.x + contentSize.width - layoutMeasurement.width : contentOffset.x
}

export const restingRow = { scrollSnapType: 'x mandatory' }
export const restingCard = { scrollSnapAlign: 'center' }
