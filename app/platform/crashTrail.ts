import type { Action, StoreEnhancer } from '@reduxjs/toolkit'

const KEPT = 50

const actions: unknown[] = []
let readState = (): unknown => undefined

/** What the store did before a crash, as far as it may leave the phone: its last actions and its present state. */
export const getCrashTrail = () => ({ actions: [...actions], state: readState() })

/** Keeps that trail. The two functions take out what is personal. */
export const createCrashEnhancer =
  <State>(recordAction: (action: Action) => unknown, recordState: (state: State) => unknown): StoreEnhancer =>
  createStore =>
  (reducer, initial) => {
    const store = createStore(reducer, initial)
    readState = () => recordState(store.getState() as State)
    const dispatch: typeof store.dispatch = action => {
      // First of all: the action that breaks the app is the one that a report must show.
      actions.push(recordAction(action))
      if (actions.length > KEPT) actions.shift()
      return store.dispatch(action)
    }
    return { ...store, dispatch }
  }
