import { getStoredState, REHYDRATE } from 'redux-persist'
import { watchOtherTabs } from '../platform/otherTabs'
import { restartApp } from '../platform/restart'
import { secrets } from '../platform/secret'
import { storage } from '../platform/storage'
import { copyComboSections } from './comboSections'
import { copyOptions } from './itemOptions'
import type { RootState } from './rootReducer'
import { persistor, store } from './store'

type Session = Pick<RootState['authentication'], 'authenticatedUserData'>

const getToken = ({ authenticatedUserData }: Session) => authenticatedUserData?.rememberToken

/** All tabs of a browser save to one place. A tab that was left behind would offer once more what another has paid. */
async function catchUp() {
  // What has happened here meanwhile counts, too: an order may just have emptied the basket.
  await persistor.flush()
  const session = (await getStoredState({ key: 'authentication', keyPrefix: '', storage: secrets })) as
    Session | undefined
  // Somebody else is signed in there, or nobody any more: nothing that is open here is theirs.
  if (session && getToken(session) !== getToken(store.getState().authentication)) {
    // An answer that is on its way must not sign the last customer in again.
    const { authenticatedUserData } = session
    store.dispatch({ type: REHYDRATE, key: 'authentication', payload: { authenticatedUserData } })
    return restartApp()
  }
  const payload = await getStoredState({ key: 'store', storage })
  const { itemOptions, comboSections } = store.getState()
  store.dispatch({ type: REHYDRATE, key: 'store', payload })
  // Line 0 is the item on an open page, and this tab's own.
  store.dispatch(copyOptions({ lineId: 0, options: itemOptions.currentLineOptions?.[0] }))
  store.dispatch(copyComboSections({ lineId: 0, sections: comboSections.currentComboSections?.[0] }))
}

export const followOtherTabs = () =>
  watchOtherTabs(['authentication', 'persist:store'], () => void catchUp().catch(() => undefined))
