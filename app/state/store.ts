import { secrets } from '../platform/secret'
import { storage } from '../platform/storage'
import { createStore } from './createStore'

/** The one store of the app, also for code outside screens. */
export const { store, persistor, workflows, analytics } = createStore(storage, secrets)
