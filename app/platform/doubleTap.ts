/** How long the next tap may still be the second one of a double tap, in milliseconds. */
export const DOUBLE_TAP = 300

let closedAt = -Infinity

export function noteClosedLayer() {
  closedAt = Date.now()
}

/** Whether a touch that begins now was meant for what has just closed, and would press what lay below. */
export const isMeantForClosedLayer = () => Date.now() - closedAt < DOUBLE_TAP
