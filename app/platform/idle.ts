/** For browsers that don't tell when they are idle, in milliseconds. */
const PAUSE = 200

/** Runs the step when nothing else is to do. Returns the way to call it off. */
export function whenIdle(step: () => void) {
  if (typeof requestIdleCallback === 'undefined') {
    const pause = setTimeout(step, PAUSE)
    return () => clearTimeout(pause)
  }
  const request = requestIdleCallback(step)
  return () => cancelIdleCallback(request)
}
