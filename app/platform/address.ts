/** A phone's app has no address. */
export const readAddress = (_names: string[]): Record<string, string> => ({})

/** Links reach a phone's app by themselves. */
export const openedPath: string | undefined = undefined

export const isInAddress = (_name: string) => false
