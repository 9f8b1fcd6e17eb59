/** In milliseconds: for browsers that don't tell when they are idle, and until the next look for a longer rest. */
const PAUSE = 200

/**
 * Runs the step when nothing else is to do, and nothing for so many milliseconds: between two frames of a movement there
 * are less than sixteen. Returns the way to call it off.
 */
export function whenIdle(step: () => void, rest = 0) {
  let stop = () => {}
  function wait(next: () => void) {
    const pause = setTimeout(next, PAUSE)
    stop = () => clearTimeout(pause)
  }
  function ask() {
    const request = requestIdleCallback(deadline => (deadline.timeRemaining() < rest ? wait(ask) : step()))
    stop = () => cancelIdleCallback(request)
  }
  if (typeof requestIdleCallback === 'undefined') wait(step)
  else ask()
  return () => stop()
}
