import { makeOrder } from '../testing/orders'
import {
  doAddOrders,
  doCreateOrderDone,
  doCreateOrderStart,
  doSetFavoriteOrders,
  orderDriverStatusFetch,
  orderDriverStatusFetchSuccess,
  orders,
  resetCurrentPage,
  setOrderFavoriteName,
  updateOrderFavoriteState,
  updateOrderLoadedComplete,
} from './orders'
import { signOut } from './session'

const [a, b, c] = [makeOrder({ id: 1 }), makeOrder({ id: 2 }), makeOrder({ id: 3 })]
type Action = Parameters<typeof orders>[1]
const after = (...actions: Action[]) => actions.reduce(orders, orders.getInitialState())

test.each<[string, Action[], object[]]>([
  ['a new page comes first', [doAddOrders([{ ...b, status: 'Cancelled' }, c])], [{ ...b, status: 'Cancelled' }, c, a]],
  ['a placed order comes first', [doCreateOrderDone(c)], [c, a, b]],
  ['a page removes both copies of an order placed twice', [doCreateOrderDone(a), doAddOrders([a])], [a, b]],
  ['a failed order changes nothing', [doCreateOrderDone()], [a, b]],
])('%s', (_, actions, all) => {
  const state = after(doAddOrders([a, b]), doCreateOrderStart(), doCreateOrderDone(), ...actions)
  expect(state.all).toEqual(all)
  expect(state.ordersLoading).toBe('COMPLETED')
})

test('favourites follow the marks and names of the listed orders', () => {
  const marked = after(doAddOrders([a, b]), doSetFavoriteOrders([c]), updateOrderFavoriteState(2, true))
  expect(marked.favorites).toEqual([{ ...b, favorite: true }])

  const named = orders(marked, setOrderFavoriteName(2, 'Lunch'))
  expect(named.all[1]).toEqual({ ...b, favorite: true, favoriteName: 'Lunch' })
  expect(named.favorites).toEqual([named.all[1]])

  expect(orders(named, updateOrderFavoriteState(9, true)).all).toEqual(named.all)
  expect(orders(named, updateOrderFavoriteState(2, false)).favorites).toEqual([])
})

test('a favourite that is older than the loaded orders keeps its place when it is named', () => {
  const favorites = [a, b].map(order => ({ ...order, favorite: true }))
  const named = after(doSetFavoriteOrders(favorites), setOrderFavoriteName(2, 'Lunch'))
  expect(named.favorites).toEqual([favorites[0], { ...favorites[1], favoriteName: 'Lunch' }])
  expect(orders(named, updateOrderFavoriteState(1, false)).favorites).toEqual([named.favorites[1]])
})

test('each order number has one position of its driver, the latest first', () => {
  const at = (latitude: number, fullName = 'Sami') => ({
    fullName,
    telephone: '1',
    vehicle: { make: 'Van' },
    latitude,
    longitude: 46,
    order: { latitude: 24, longitude: 46 },
  })
  const state = after(
    orderDriverStatusFetchSuccess('77', at(1)),
    orderDriverStatusFetchSuccess('78', at(2)),
    orderDriverStatusFetch('77'),
    orderDriverStatusFetchSuccess('77', at(3)),
    // Out of sight of the satellites.
    orderDriverStatusFetchSuccess('77', at(0)),
  )
  expect(state.driverStatus.map(({ tarvenOrderId, latitude }) => [tarvenOrderId, latitude])).toEqual([
    ['77', 3],
    ['78', 2],
  ])
  expect(state.driverStatusLoading).toBe(false)
  // Somebody else has taken over, and stands nowhere yet.
  expect(orders(state, orderDriverStatusFetchSuccess('77', at(0, 'Ali'))).driverStatus[0]?.latitude).toBe(0)
})

test('only a sign-out lets the pages be asked for again', () => {
  const complete = after(doAddOrders([a]), updateOrderLoadedComplete(), resetCurrentPage())
  expect(complete.isOrdersLoadComplete).toBe(true)
  expect(orders(complete, signOut())).toEqual(orders.getInitialState())
})
