/** Phones lead a screen reader to the new screen by themselves. */
export const followScreenWithFocus = (_key: string | undefined) => undefined as void
