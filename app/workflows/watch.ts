import type { Action } from '@reduxjs/toolkit'
import { call, race, take, takeEvery, takeLatest, takeLeading } from 'typed-redux-saga'
import { reportError } from '../platform/crash'
import { invalidateSession, signOut } from '../state/session'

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

export const until =
  (...ends: ActionCreator[]) =>
  <Given extends unknown[]>(handler: (...given: Given) => unknown) =>
    function* (...given: Given) {
      // The end first: else a request that gives way at once would let the handler take another step.
      yield* race([take(ends.map(({ type }) => type)), call(handler, ...given)])
    }

/** For what a customer has begun: left running, it would go on in the name of the next one. */
export const untilSessionEnds = until(signOut, invalidateSession)

/** For what belongs to the address, which a refused token leaves in its place. */
export const untilSignOut = until(signOut)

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
