import { groupOrderFollowed } from '../state/groupOrders'
import { store } from '../state/store'
import { cartsHash, getCachedCurrentCart } from './cachedCarts'
import { queryClient } from './queryClient'

/** Tells the store whenever another shared cart is the open one, or none is any more: prices depend on it. */
export function followCarts() {
  const follow = () => {
    const cart = getCachedCurrentCart()
    const known = store.getState().groupOrder.activeCart
    if (cart?.id === known?.id && cart?.ownerId === known?.ownerId) return
    store.dispatch(groupOrderFollowed(cart ? { id: cart.id, ownerId: cart.ownerId } : null))
  }
  return queryClient.getQueryCache().subscribe(({ query }) => {
    if (query.queryHash === cartsHash) follow()
  })
}
