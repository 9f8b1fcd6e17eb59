/** Whether the letters of a flag are drawn as one. */
export const drawsFlags = true
