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
 * For every button that leaves its screen: `onPress={() => leave(goBack)}`. The second tap of a double tap presses
 * nothing on the screen that comes.
 */
export function leave(press: () => void) {
  if (isMeantForClosedLayer()) return
  noteClosedLayer()
  if (Platform.OS === 'web') swallowClicks()
  press()
}

/** A browser tells the second click to whatever lies there by then, before any view can refuse it. */
function swallowClicks() {
  const swallow = (event: Event) => {
    event.stopPropagation()
    event.preventDefault()
  }
  window.addEventListener('click', swallow, true)
  setTimeout(() => window.removeEventListener('click', swallow, true), DOUBLE_TAP)
}
