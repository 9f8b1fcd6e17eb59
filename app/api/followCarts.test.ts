import { isGroupOrderActive } from '../selectors/groupOrders'
import { store } from '../state/store'
import { cartsKey } from './cachedCarts'
import { followCarts } from './followCarts'
import { queryClient } from './queryClient'

test('the store knows of a group order as soon as the cache does, and forgets it with the cache', () => {
  const stop = followCarts()
  const isActive = () => isGroupOrderActive(store.getState())
  for (const cart of [
    { id: 3, groupOrder: true, status: 'in_progress' },
    { id: 3, groupOrder: false, status: 'in_progress' },
    { id: 3, groupOrder: true, status: 'confirmed' },
    { id: 3, groupOrder: true, status: 'ordered' },
  ]) {
    queryClient.setQueryData(cartsKey, [cart])
    expect(isActive()).toBe(cart.groupOrder && cart.status !== 'ordered')
  }
  queryClient.setQueryData(cartsKey, [{ id: 3, groupOrder: true, status: 'in_progress' }])
  expect(isActive()).toBe(true)
  queryClient.removeQueries({ queryKey: cartsKey })
  expect(isActive()).toBe(false)
  stop()
})
