import { useEffect } from 'react'
import { useSelector, useStore } from 'react-redux'
import { isRTLChange } from '../../i18n/direction'
import { getLocale, isUserAuthenticated } from '../../selectors/session'
import type { RootState } from '../../state/rootReducer'
import { initializeNotifications, requestAndroidPermissions } from '../../workflows/notifications'

/** Push messages belong to a customer: they start with the session. */
export function useNotifInitialization() {
  const session = useSelector(isUserAuthenticated)
  const store = useStore<RootState>()
  useEffect(() => {
    // A restart for the customer's language would take the question away: it is asked then.
    if (!session || isRTLChange(getLocale(store.getState()))) return
    void requestAndroidPermissions()
    void initializeNotifications()
  }, [session, store])
}
