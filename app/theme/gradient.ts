/** The slant of the branch and saved-place cards, in fractions of the card's width and height. */
export const GRADIENT = { start: { x: 0.25, y: 0.75 }, end: { x: 1, y: 1 } } as const
