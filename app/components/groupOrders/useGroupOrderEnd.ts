import { useEffect, useRef } from 'react'
import { useSelector, useStore } from 'react-redux'
import { useIsGroupOrderActive } from '../../api/activeCart'
import { getCachedDeliveryOptions } from '../../api/cachedCarts'
import { getOpenRoutes } from '../../platform/navigation'
import { getCheckingOut } from '../../selectors/checkout'
import { getActiveGroupCart, getFollowedBranchId } from '../../selectors/groupOrders'
import { getBranchOfChannel } from '../../selectors/orderFlow'
import { getUserId } from '../../selectors/session'
import { selectBranch } from '../../state/branches'
import { clearDeliveryLocation, setOrderFlow } from '../../state/location'
import type { RootState } from '../../state/rootReducer'
import type { GroupDeliveryOptions } from '../../types/groupOrders'
import { dropGroupCopy } from './copyGroupCart'

/**
 * Whatever ends a group order, the next one is the customer's own: a guest's doesn't go to the host's place, and the
 * host's isn't what the others had chosen.
 */
export function useGroupOrderEnd() {
  const store = useStore<RootState>()
  const cart = useSelector(getActiveGroupCart)
  const userId = useSelector(getUserId)
  /** Where the host has led a guest to. */
  const joined = useRef<Partial<GroupDeliveryOptions>>(undefined)
  useEffect(() => {
    // A session that ends takes the customer away before the cart.
    if (cart && userId !== undefined)
      joined.current = cart.ownerId === userId ? undefined : (getCachedDeliveryOptions() ?? {})
    if (cart || !joined.current) return
    const branchId = getFollowedBranchId(store.getState()) ?? joined.current.branchId
    joined.current = undefined
    // Whoever is paying for an order of their own has chosen its place.
    if (getOpenRoutes().includes('Payment')) return
    store.dispatch(clearDeliveryLocation())
    if (!branchId) return
    // The host's branch goes as well. One of their own comes back with its menu, else the customer begins anew.
    const own = getBranchOfChannel(store.getState())
    store.dispatch(own && own.id !== branchId ? selectBranch(own) : setOrderFlow('delivery'))
  }, [store, cart, userId])

  // Also when it has ended while the app was closed: nobody knows before the carts are read.
  const hasEnded = useIsGroupOrderActive() === false
  const isPaying = useSelector(getCheckingOut)
  useEffect(() => {
    // A payment that runs takes its dishes out itself, or gives them back.
    if (hasEnded && !isPaying) dropGroupCopy(store)
  }, [store, hasEnded, isPaying])
}
