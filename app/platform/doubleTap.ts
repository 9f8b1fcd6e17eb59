import { Platform } from 'react-native'

/** How long the next tap may still be the second one of a double tap, in milliseconds. */
export const DOUBLE_TAP = 300

let closedAt = -Infinity

export function noteClosedLayer() {
  closedAt = Date.now()
}

/** Whether a touch that begins now was meant for what has just closed, and would press what lay below. */
export const isMeantForClosedLayer = () => Date.now() - closedAt < DOUBLE_TAP

/**
 * For every press that puts another screen in the place of its own: `onPress={() => leave(goBack)}`. The second tap of a
 * double tap presses nothing there.
 */
export function leave(press: () => void) {
  noteClosedLayer()
  if (Platform.OS === 'web') swallowSecondClick(window.event)
  press()
}

/** As far as a finger strays between two taps, in points. */
const STRAY = 40

/** A browser tells the second click to whatever lies there by then, before any view can refuse it. */
function swallowSecondClick(first: Event | undefined) {
  if (!(first instanceof MouseEvent)) return
  const swallow = (event: MouseEvent) => {
    if (Math.hypot(event.clientX - first.clientX, event.clientY - first.clientY) > STRAY) return
    event.stopPropagation()
    event.preventDefault()
  }
  window.addEventListener('click', swallow, true)
  setTimeout(() => window.removeEventListener('click', swallow, true), DOUBLE_TAP)
}
