/** A drag this long decides by itself, in points, or one this fast, in points per second. */
const FAR = 40
const FAST = 400

/** Where a finger has sent a panel; nothing where it only let go: then the nearer end counts. Up is negative. */
export function readPanelDrag(translation: number, velocity: number) {
  'worklet'
  if (translation < 0 && (translation < -FAR || velocity < -FAST)) return 'up'
  if (translation > 0 && (translation > FAR || velocity > FAST)) return 'down'
  return undefined
}
