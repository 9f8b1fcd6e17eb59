import { createSelectorCreator, weakMapMemoize } from '@reduxjs/toolkit'

/**
 * The same inputs give the same object. The inputs are read on every call, since some of them also look at the clock or
 * into the query cache, which change while the state stays the same.
 */
export const createSelector = createSelectorCreator({ memoize: weakMapMemoize, argsMemoize: read => read })
