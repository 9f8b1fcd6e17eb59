import { useIsFocused } from '@react-navigation/native'
import { useContext, useEffect, useRef } from 'react'
import { useStore } from 'react-redux'
import { useIsGroupOrderActive } from '../../api/activeCart'
import { getCachedCurrentCart } from '../../api/cachedCarts'
import { isCartReopening, useReopenCartMutation } from '../../api/groupCartChanges'
import { refetchCartsAfterChange } from '../../api/groupCarts'
import { InternetContext } from '../../contexts/internet'
import { getCheckingOut } from '../../selectors/checkout'
import { getUserId } from '../../selectors/session'
import type { RootState } from '../../state/rootReducer'

/**
 * A host whose app was closed on the payment, or who left it without a signal, comes back to a cart that is still closed:
 * nobody could choose anything more.
 */
export function useForgottenLock() {
  const store = useStore<RootState>()
  const isFocused = useIsFocused()
  const { isConnected } = useContext(InternetContext)
  const isActive = useIsGroupOrderActive()
  const { mutate: reopen } = useReopenCartMutation({
    onSuccess: () => void refetchCartsAfterChange().catch(() => undefined),
  })
  // Once for each return: what is closed later is closed by the host's other phone, which is paying.
  const isChecked = useRef(false)
  useEffect(() => {
    if (!isFocused || !isConnected) isChecked.current = false
    else if (isActive && !isChecked.current) {
      isChecked.current = true
      const state = store.getState()
      const cart = getCachedCurrentCart()
      const isLeft = cart?.status === 'confirmed' && cart.ownerId === getUserId(state)
      if (isLeft && !getCheckingOut(state) && !isCartReopening()) reopen(cart.id)
    }
  }, [isFocused, isConnected, isActive, reopen, store])
}
