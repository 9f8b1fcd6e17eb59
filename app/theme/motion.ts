/** Milliseconds: what fades, and what changes its place. */
export const FADE = 160
export const MOVE = 250

/** Fast at first, so that it is there at once. */
export const CURVE = [0.2, 0.8, 0.2, 1] as const
