import { useLayoutEffect } from 'react'
import { Platform } from 'react-native'
import { navigationRef } from './navigation'

/** How long the next tap may still be the second one of a double tap, in milliseconds. */
export const DOUBLE_TAP = 300

/** Whether it was a moment ago. A time ahead isn't: where the customer sets the clock back, no touch would work until then. */
export const isJustNow = (time: number, moment = DOUBLE_TAP) => Math.abs(Date.now() - time) < moment

let closedAt = -Infinity

/** For whatever vanishes or moves under the finger: a dialog, a screen that another one covers, a list that grows. */
export function noteClosedLayer() {
  closedAt = Date.now()
}

/** For what comes under the finger while it is mounted: its buttons, and those it had covered, get no second tap. */
export const useSecondTapGuard = () =>
  useLayoutEffect(() => {
    noteClosedLayer()
    return noteClosedLayer
  }, [])

/** Whether a touch that begins now was meant for what has just closed, and would press what lay below. */
export const isMeantForClosedLayer = () => isJustNow(closedAt)

let isTouchRefused = false

/**
 * For the root of the app, below which each touch of a phone begins. It only looks: Android ends every scroll below a view
 * that takes its touch.
 */
export function judgeTouch() {
  // A browser's second click is swallowed below.
  isTouchRefused = Platform.OS !== 'web' && isMeantForClosedLayer()
}

/** Whether what was pressed was meant. The next press may come from a screen reader, without a touch. */
export function takePress() {
  const isMeant = !isTouchRefused
  isTouchRefused = false
  return isMeant
}

/** For buttons that aren't made of the shared control, which asks by itself. */
export const guardPress =
  <Event>(press?: ((event: Event) => void) | null) =>
  (event: Event) =>
    void (takePress() && press?.(event))

/** As far as a finger strays between two taps, in points. */
const STRAY = 40

/** Screens within a stack of their own count as well. */
const getScreen = () => (navigationRef.isReady() ? navigationRef.getCurrentRoute()?.key : undefined)

/** A browser tells the second click to whatever lies there by then, before any view can refuse it. */
function swallowSecondClicks() {
  let first = { time: -Infinity, x: 0, y: 0, screen: getScreen(), closedAt }
  const hear = (event: MouseEvent) => {
    // Keys and screen readers press what they mean.
    if (event.detail === 0) return
    // A busy page hears of a click long after it was made.
    const { timeStamp: time, clientX: x, clientY: y } = event
    // Of a mouse the browser itself knows a double click, however slow; a finger's taps it counts as single ones.
    const isMouse = event.type === 'mousedown' || ('pointerType' in event && event.pointerType === 'mouse')
    const isSecond = isMouse ? event.detail > 1 : time - first.time < DOUBLE_TAP
    const hasChanged = getScreen() !== first.screen || closedAt !== first.closedAt
    if (isSecond && Math.hypot(x - first.x, y - first.y) < STRAY && hasChanged) {
      event.stopPropagation()
      event.preventDefault()
    } else if (event.type === 'click') first = { time, x, y, screen: getScreen(), closedAt }
  }
  window.addEventListener('click', hear, true)
  // Else the word that lies there would be selected.
  window.addEventListener('mousedown', hear, true)
}
if (Platform.OS === 'web') swallowSecondClicks()
