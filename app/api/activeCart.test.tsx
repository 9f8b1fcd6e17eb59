import { makeCartItem, makeGroupCart, makeMemberBasket } from '../testing/groupOrders'
import { renderInApp } from '../testing/hooks'
import type { GroupCart } from '../types/groupOrders'
import {
  useFetchLatestCartBasketCount,
  useFetchLatestCartBasketHostName,
  useFetchLatestCartBaskets,
  useFetchLatestCartBasketsTotalPrice,
  useFetchLatestCartBasketsTotalQuantity,
  useFetchLatestCartDeliveryOptions,
  useFetchLatestCartId,
  useFetchLatestUserCartBasket,
  useIsBasketConfirmed,
  useIsCartConfirmed,
  useIsCartInProgress,
  useIsGroupOrderActive,
} from './activeCart'
import { cartsKey } from './cachedCarts'
import { queryClient } from './queryClient'

const items = [makeCartItem({ id: 8, quantity: 2, total: 3000 }), makeCartItem({ id: 9, total: 500 })]
const baskets = [makeMemberBasket(502), { ...makeMemberBasket(501, items), status: 'confirmed' as const }]
const cart = makeGroupCart({ baskets })

function useEverything() {
  return {
    isActive: useIsGroupOrderActive(),
    isInProgress: useIsCartInProgress(),
    isConfirmed: useIsCartConfirmed(),
    id: useFetchLatestCartId(),
    options: useFetchLatestCartDeliveryOptions(),
    baskets: useFetchLatestCartBaskets(),
    count: useFetchLatestCartBasketCount(),
    quantity: useFetchLatestCartBasketsTotalQuantity(),
    price: useFetchLatestCartBasketsTotalPrice(),
    host: useFetchLatestCartBasketHostName(),
    own: useFetchLatestUserCartBasket(true, 502)?.userId,
    isOwnConfirmed: useIsBasketConfirmed(true, 501),
  }
}

afterEach(() => queryClient.clear())

const read = (carts?: GroupCart[]) => {
  queryClient.setQueryData(cartsKey, carts)
  return renderInApp(useEverything).result.current
}

test('screens read the group order, a guest who has added nothing included', () => {
  expect(read([cart])).toEqual({
    isActive: true,
    isInProgress: true,
    isConfirmed: false,
    id: 701,
    options: { deliveryMethod: 'pickup', branchId: 11 },
    baskets,
    count: 2,
    quantity: 3,
    price: 3500,
    host: 'User 501',
    own: 502,
    isOwnConfirmed: true,
  })
})

test('without a group order there is nothing to read', () => {
  expect(read([])).toEqual({
    isActive: false,
    isInProgress: false,
    isConfirmed: false,
    baskets: [],
    count: 0,
    quantity: 0,
    price: 0,
    host: null,
    isOwnConfirmed: false,
  })
})

test('before the first answer nothing is known', () => {
  expect(read()).toEqual({})
})
