import { useEffect, useRef } from 'react'
import { useSelector, useStore } from 'react-redux'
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
  const role = useRef<'guest' | 'host'>(undefined)
  useEffect(() => {
    // A session that ends takes the customer away before the cart.
    if (cart && userId !== undefined) role.current = cart.ownerId === userId ? 'host' : 'guest'
    if (cart || !role.current) return
    if (role.current === 'guest') store.dispatch(clearDeliveryLocation())
    // A payment that runs takes its dishes out itself, or gives them back.
    else if (!getCheckingOut(store.getState())) dropGroupCopy(store)
    role.current = undefined
  }, [store, cart, userId])
}
