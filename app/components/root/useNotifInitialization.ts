import { useEffect } from 'react'
import { useSelector } from 'react-redux'
import { isUserAuthenticated } from '../../selectors/session'
import { initializeNotifications, requestAndroidPermissions } from '../../workflows/notifications'

/** Push messages belong to a customer: they start with the session. */
export function useNotifInitialization() {
  const session = useSelector(isUserAuthenticated)
  useEffect(() => {
    if (!session) return
    void requestAndroidPermissions()
    void initializeNotifications()
  }, [session])
}
