/** Whether what has just got the focus got it from a keyboard. On a phone nothing else gives it. */
export const isKeyboardFocus = () => true

/** A browser's matter. */
export const followArrowKey = (_key: string) => false
