import { focusManager } from '@tanstack/react-query'
import { useEffect, useRef } from 'react'
import { useDispatch } from 'react-redux'
import { refetchCartUtil } from '../../api/groupCarts'
import { refreshOrderCache } from '../../api/queryClient'
import { onAppStateChange } from '../../platform/appState'
import { appStateChange } from '../../state/session'

/** Brings the app up to date when the customer comes back to it, or to the network. For the root alone. */
export function useAppState(isConnected: boolean) {
  const dispatch = useDispatch()
  useEffect(
    () =>
      onAppStateChange(state => {
        // Nobody looks: queries rest, and what has grown old is asked for when the customer is back.
        if (state === 'background') focusManager.setFocused(false)
        if (state !== 'active') return
        dispatch(appStateChange('active'))
        void refreshOrderCache()
        refetchCartUtil().catch(() => undefined)
        focusManager.setFocused(true)
      }),
    [dispatch],
  )
  // What the others of a group order did meanwhile came in messages that this phone may never get.
  const wasConnected = useRef(isConnected)
  useEffect(() => {
    if (isConnected && !wasConnected.current) refetchCartUtil().catch(() => undefined)
    wasConnected.current = isConnected
  }, [isConnected])
}
