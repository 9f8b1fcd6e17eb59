import { useReducer } from 'react'

/** Gives the way to draw once more what depends on the clock. */
export const useRedraw = () => useReducer((count: number) => count + 1, 0)[1]
