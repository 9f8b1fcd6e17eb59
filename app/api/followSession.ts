import { isUserAuthenticated } from '../selectors/session'
import { store } from '../state/store'

/** For work that takes a while: the answer tells whether the customer who began it is still there. The next one knows nothing of it. */
export function followSession() {
  const session = isUserAuthenticated(store.getState())
  return () => isUserAuthenticated(store.getState()) === session
}
