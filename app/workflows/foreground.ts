import { call } from 'typed-redux-saga'
import type { appStateChange } from '../state/session'

/** For watchers of `appStateChange`: takes the step only when the app has come back to the foreground. */
export const handleForegroundEvent = (step: () => Generator) =>
  function* ({ payload }: ReturnType<typeof appStateChange>) {
    if (payload === 'active') yield* call(step)
  }
