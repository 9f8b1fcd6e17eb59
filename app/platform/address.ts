/** A phone's app has no address. */
export const readAddress = (_names: string[]): Record<string, string> => ({})

export const isInAddress = (_name: string) => false
