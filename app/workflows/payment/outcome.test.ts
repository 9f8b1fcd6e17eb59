import { makeOrder } from '../../testing/orders'
import type { PlacedOrder } from '../../types/orders'
import { findOrderOf } from './outcome'

// Two burgers in one variation, and fries.
const lines = [
  { id: 1, productId: 101, variationId: 102, quantity: 2 },
  { id: 2, productId: 130, quantity: 1 },
]
const payment = { newestOrderId: 950, total: 3600, lines }

const dishes = (...sold: number[]) =>
  sold.map(productId => ({ productId, variationId: null, quantity: 1 })) as PlacedOrder['items']
const same = dishes(102, 130, 102)

it.each([
  ['the next one of that price and with those dishes', { id: 951, items: same }, true],
  ['one of a list that tells no dishes', { id: 951, items: [] }, true],
  ['an older one', { id: 950, items: same }, false],
  ['one of another price', { id: 951, items: same, total: 3700 }, false],
  ['one with other dishes', { id: 951, items: dishes(102, 130, 130) }, false],
])('the order of a payment whose answer was lost: %s', (_, order, isFound) => {
  expect(findOrderOf(payment, [makeOrder({ total: 3600, ...order })])?.id).toBe(isFound ? 951 : undefined)
})

it('an order whose number was told is no other', () => {
  const orders = [952, 951].map(id => makeOrder({ id, total: 3600, items: same }))
  expect(findOrderOf({ ...payment, orderId: 951 }, orders)?.id).toBe(951)
  expect(findOrderOf({ ...payment, orderId: 953 }, orders)).toBeUndefined()
})
