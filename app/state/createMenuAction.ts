import { createAction } from '@reduxjs/toolkit'

/**
 * For lists of hundreds of dishes or branches. The store freezes what it takes down to the last topping, and slow phones
 * stand still meanwhile. It passes by what is frozen already.
 */
export const createMenuAction = <Entry>(type: string) =>
  createAction(type, (entries: Entry[]) => {
    Object.freeze(entries)
    return { payload: entries }
  })
