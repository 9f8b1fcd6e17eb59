import { isAction, type Middleware } from '@reduxjs/toolkit'
import type { RootState } from '../state/rootReducer'
import { customTrackers } from './customEvents'
import { shopTrackers } from './shopEvents'

const trackers = new Map([...shopTrackers, ...customTrackers])

/** Reports what actions tell, as the state was before them. A failed report never stops the action. */
export const analyticsMiddleware: Middleware<object, RootState> = store => next => action => {
  try {
    if (isAction(action)) trackers.get(action.type)?.(action, store.getState())
  } catch {
    // A record that isn't there has nothing to tell.
  }
  return next(action)
}
