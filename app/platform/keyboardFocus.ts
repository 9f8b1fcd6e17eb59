/** Whether what has just got the focus got it from a keyboard. On a phone nothing else gives it. */
export const isKeyboardFocus = () => true

/** A browser's matter. */
export const followArrowKey = (_key: string) => false

/** Calls `close` when the keyboard leaves an open panel for what lies below it. Returns the way to stop. */
export const closeWhenLeft = (_panel: object | null, _close: () => void) => () => undefined as void
