import type { UnknownAction } from '@reduxjs/toolkit'
import { rootReducer, type RootState } from '../state/rootReducer'

const initial = rootReducer(undefined, { type: 'none' })

/** The state of a new app after these actions. */
export const stateAfter = (...actions: UnknownAction[]) =>
  actions.reduce<RootState>((state, action) => rootReducer(state, action), initial)
