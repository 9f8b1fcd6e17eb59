import type { Action } from '@reduxjs/toolkit'
import { call, takeEvery, takeLatest, takeLeading } from 'typed-redux-saga'
import { reportError } from '../platform/crash'

/** A failure that escapes a workflow ends the watchers beside it: the app would go deaf. It is reported instead. */
export const safely = <Given extends unknown[]>(handler: (...given: Given) => unknown) =>
  function* (...given: Given) {
    try {
      yield* call(handler, ...given)
    } catch (error) {
      reportError(error)
    }
  }

type ActionCreator = ((...given: never[]) => Action) & { type: string }

// How a workflow listens: `yield* watchLatest(doFetchConfig, handleFetchConfig)`. The handler gets the action. Several
// creators in a list share one handler.
const watchWith =
  (take: typeof takeLatest | typeof takeLeading) =>
  <Creator extends ActionCreator>(creators: Creator | Creator[], handler: (action: ReturnType<Creator>) => unknown) => {
    const types = [creators].flat().map(({ type }) => type)
    const isWatched = (action: Action): action is ReturnType<Creator> => types.includes(action.type)
    return take(isWatched, safely(handler))
  }

/** A new action ends the handler that still runs for the last one. */
export const watchLatest = watchWith(takeLatest)

/** Every action has a run of its own, side by side. */
export const watchEvery = watchWith(takeEvery)

/** Actions that arrive while the handler runs are dropped. */
export const watchLeading = watchWith(takeLeading)
