import { useEffect, type RefObject } from 'react'
import type { ScrollView } from 'react-native'

/** From so many points on the mouse moves on purpose: it drags, and doesn't press. */
const DRAG = 5

/** In milliseconds: by then a card has come to rest. */
const REST = 500

/** Cards that come to rest in the middle would jump back under the mouse: they do so when it lets go. */
function restAfterDrag(element: HTMLElement, way: number, snapping: string) {
  const { left, width } = element.getBoundingClientRect()
  // A short drag is enough for the next card.
  const aim = left + width / 2 - Math.sign(way) * width * 0.3
  const getDistance = (card: Element) => {
    const place = card.getBoundingClientRect()
    return Math.abs(place.left + place.width / 2 - aim)
  }
  const cards = Array.from(element.firstElementChild?.children ?? [])
  const [card] = cards.sort((a, b) => getDistance(a) - getDistance(b))
  card?.scrollIntoView({ behavior: 'smooth', block: 'nearest', inline: 'center' })
  return setTimeout(() => (element.style.scrollSnapType = snapping), REST)
}

function followDrag(element: HTMLElement, signal: AbortSignal) {
  const snapping = getComputedStyle(element).scrollSnapType
  const isResting = snapping !== 'none'
  let rest: ReturnType<typeof setTimeout> | undefined
  let last: number | undefined
  let way = 0
  let start = 0

  const press = (event: PointerEvent) => {
    way = 0
    last = event.pointerType === 'mouse' && event.button === 0 ? event.clientX : undefined
    start = event.clientX
  }
  const move = ({ clientX, buttons }: PointerEvent) => {
    if (last === undefined || buttons === 0 || clientX === last) return
    way += Math.abs(clientX - last)
    if (isResting) {
      clearTimeout(rest)
      element.style.scrollSnapType = 'none'
    }
    element.scrollLeft -= clientX - last
    last = clientX
  }
  // The click that a drag ends with comes right after it.
  const release = ({ clientX }: PointerEvent) => {
    // A mere press may have moved it a little: it goes back.
    if (isResting && last !== undefined && way > 0)
      rest = restAfterDrag(element, way > DRAG ? clientX - start : 0, snapping)
    last = undefined
    setTimeout(() => (way = 0))
  }
  const click = (event: MouseEvent) => {
    if (way > DRAG) event.stopPropagation()
  }
  element.addEventListener('pointerdown', press, { signal })
  addEventListener('pointermove', move, { signal })
  addEventListener('pointerup', release, { signal })
  element.addEventListener('click', click, { signal, capture: true })
}

function followWheel(element: HTMLElement, signal: AbortSignal) {
  let pageTurnedAt = { x: -DRAG, y: -DRAG }
  const notePage = ({ target, x, y }: WheelEvent) => {
    if (!(target instanceof Node && element.contains(target))) pageTurnedAt = { x, y }
  }
  addEventListener('wheel', notePage, { signal, capture: true, passive: true })
  const turn = (event: WheelEvent) => {
    // The row came under the mouse while the page moved: it would hold the page fast.
    const isResting = Math.hypot(event.x - pageTurnedAt.x, event.y - pageTurnedAt.y) < DRAG
    if (isResting || Math.abs(event.deltaX) > Math.abs(event.deltaY)) return
    const before = element.scrollLeft
    element.scrollLeft += getComputedStyle(element).direction === 'rtl' ? -event.deltaY : event.deltaY
    // At its end the page goes on.
    if (element.scrollLeft !== before) event.preventDefault()
  }
  element.addEventListener('wheel', turn, { signal, passive: false })
}

/**
 * Lets the drag of a mouse move the row, which has no scroll bar, and the wheel where the row is too low to stop the
 * page.
 */
export function useRowMouse(row: RefObject<ScrollView | null>, hearsWheel = false) {
  useEffect(() => {
    const element: unknown = row.current?.getScrollableNode()
    if (!(element instanceof HTMLElement)) return
    const listening = new AbortController()
    followDrag(element, listening.signal)
    if (hearsWheel) followWheel(element, listening.signal)
    return () => listening.abort()
  }, [row, hearsWheel])
}
