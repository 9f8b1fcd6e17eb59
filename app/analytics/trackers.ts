import type { UnknownAction } from '@reduxjs/toolkit'
import type { RootState } from '../state/rootReducer'

type Tracker = (action: UnknownAction, state: RootState) => void

/** What is reported of an action, by its type. `state` is the one before the action. */
export const track = <Tracked extends UnknownAction>(
  creator: { type: string; match: (action: UnknownAction) => action is Tracked },
  report: (action: Tracked, state: RootState) => void,
): [string, Tracker] => [
  creator.type,
  (action, state) => {
    if (creator.match(action)) report(action, state)
  },
]
