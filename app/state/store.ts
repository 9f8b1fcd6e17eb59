import { secrets } from '../platform/secret'
import { storage } from '../platform/storage'
import { SECOND } from '../utils/durations'
import { createStore } from './createStore'

/** The one store of the app, also for code outside screens. */
export const { store, persistor, workflows, analytics } = createStore(storage, secrets)

/** For what must be on the device before a request leaves it. A storage that hangs holds up no order. */
export const saveNow = () =>
  Promise.race([persistor.flush(), new Promise<void>(resolve => setTimeout(resolve, SECOND))])
