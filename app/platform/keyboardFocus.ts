/** Whether what has just got the focus got it from a keyboard. On a phone nothing else gives it. */
export const isKeyboardFocus = () => true

/** A browser's matter. */
export const followArrowKey = (_key: string) => false

/** Calls `close` when the keyboard leaves an open panel for what lies below it. Returns the way to stop. */
export const closeWhenLeft = (_panel: object | null, _close: () => void) => () => undefined as void

export type CardKey = { key: string; altKey?: boolean; metaKey?: boolean; preventDefault: () => void }

/** Of cards side by side: which way the pressed key leads, 1 to the next one. */
export const readCardKey = (_event: CardKey, _isMirrored: boolean) => 0

/** Gives the focus to the first control of a card that has just come into reach. */
export const focusCard = (_card: object | null) => undefined as void
