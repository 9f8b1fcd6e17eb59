import { useEffect } from 'react'
import { useDispatch } from 'react-redux'
import { refetchCartUtil } from '../api/groupCarts'
import { refreshOrderCache } from '../api/queryClient'
import { onAppStateChange } from '../platform/appState'
import { appStateChange } from '../state/session'

/** Brings the app up to date when the customer comes back to it. For the root alone. */
export function useAppState() {
  const dispatch = useDispatch()
  useEffect(
    () =>
      onAppStateChange(state => {
        if (state !== 'active') return
        dispatch(appStateChange('active'))
        refreshOrderCache()
        refetchCartUtil().catch(() => undefined)
      }),
    [dispatch],
  )
}
