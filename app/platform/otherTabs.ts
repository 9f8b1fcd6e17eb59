/** A phone runs the app once. */
export const watchOtherTabs = (_keys: string[], _onWritten: () => void): void => undefined
