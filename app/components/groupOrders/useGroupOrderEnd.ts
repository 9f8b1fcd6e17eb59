import { useEffect, useRef } from 'react'
import { useSelector, useStore } from 'react-redux'
import { useIsGroupOrderActive } from '../../api/activeCart'
import { getCheckingOut } from '../../selectors/checkout'
import { getActiveGroupCart } from '../../selectors/groupOrders'
import { getUserId } from '../../selectors/session'
import { clearDeliveryLocation } from '../../state/location'
import type { RootState } from '../../state/rootReducer'
import { dropGroupCopy } from './copyGroupCart'

/**
 * Whatever ends a group order, the next one is the customer's own: a guest's doesn't go to the host's place, and the
 * host's isn't what the others had chosen.
 */
export function useGroupOrderEnd() {
  const store = useStore<RootState>()
  const cart = useSelector(getActiveGroupCart)
  const userId = useSelector(getUserId)
  const isGuest = useRef(false)
  useEffect(() => {
    // A session that ends takes the customer away before the cart.
    if (cart && userId !== undefined) isGuest.current = cart.ownerId !== userId
    if (cart || !isGuest.current) return
    store.dispatch(clearDeliveryLocation())
    isGuest.current = false
  }, [store, cart, userId])

  // Also when it has ended while the app was closed: nobody knows before the carts are read.
  const hasEnded = useIsGroupOrderActive() === false
  const isPaying = useSelector(getCheckingOut)
  useEffect(() => {
    // A payment that runs takes its dishes out itself, or gives them back.
    if (hasEnded && !isPaying) dropGroupCopy(store)
  }, [store, hasEnded, isPaying])
}
