/** For browsers that don't tell when they are idle, in milliseconds. */
const PAUSE = 200

/**
 * Runs the step when nothing else is to do, and nothing for so many milliseconds: between two frames of a movement there
 * are less than sixteen. Returns the way to call it off.
 */
export function whenIdle(step: () => void, rest = 0) {
  if (typeof requestIdleCallback === 'undefined') {
    const pause = setTimeout(step, PAUSE)
    return () => clearTimeout(pause)
  }
  const run = (deadline: { timeRemaining: () => number }) => {
    if (deadline.timeRemaining() < rest) request = requestIdleCallback(run)
    else step()
  }
  let request = requestIdleCallback(run)
  return () => cancelIdleCallback(request)
}
