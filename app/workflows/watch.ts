import type { Action } from '@reduxjs/toolkit'
import { call, delay, race, setContext, take, takeEvery, takeLatest, takeLeading } from 'typed-redux-saga'
import type { Load } from '../api/makeApiCall'
import { reportError } from '../platform/crash'
import { connectionReturned, invalidateSession, signOut } from '../state/session'
import { MINUTE, SECOND } from '../utils/durations'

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

/** Until a lost request is worth another try: the connection is back, or else after a pause that grows. */
export function* untilNextTry(tries: number) {
  yield* race([take(connectionReturned), delay(Math.min(5 * SECOND * 2 ** tries, 5 * MINUTE))])
}

/**
 * The same for what is loaded into the store. Should the connection or the server fail one of its requests, it is loaded
 * again later, and no longer tells of a failure: by the same handler, or by `reload` where the action may be out of date.
 */
export const watchLoad = <Creator extends ActionCreator>(
  creators: Creator | Creator[],
  handler: (action: ReturnType<Creator>) => unknown,
  reload = handler,
) =>
  watchLatest(creators, function* (action: ReturnType<Creator>) {
    const load: Load = { isLost: false, isRepeated: false }
    yield* setContext({ load })
    yield* call(handler, action)
    for (let tries = 0; load.isLost; tries++) {
      yield* untilNextTry(tries)
      Object.assign(load, { isLost: false, isRepeated: true })
      yield* call(reload, action)
    }
  })

/** Every action has a run of its own, side by side. */
export const watchEvery = watchWith(takeEvery)

/** Actions that arrive while the handler runs are dropped. */
export const watchLeading = watchWith(takeLeading)
