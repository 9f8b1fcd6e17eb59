import { makeCartItem, makeGroupCart, makeMemberBasket } from '../testing/groupOrders'
import type { GroupDeliveryOptions } from '../types/groupOrders'
import { getCartTotal, isSameDestination, validateCartBasketsSchema } from './groupOrders'
import { DEFAULT_LOCATION } from './location'

const item = makeCartItem()

test.each<[string, unknown, boolean]>([
  ['a complete item', item, true],
  ['null in a field that nobody needs', { ...item, product: { ...item.product, image_url: null } }, true],
  ['no id of the app', { ...item, clientId: undefined }, false],
  ['an empty id of the app', { ...item, clientId: '' }, false],
  ['a product without a name', { ...item, product: { ...item.product, name: undefined } }, false],
  ['a price as text', { ...item, product: { ...item.product, price: '1000' } }, false],
])('%s', (_name, content, isValid) => {
  const basket = { ...makeMemberBasket(501), items: [content] }
  const cart = { ...makeGroupCart(), baskets: [makeMemberBasket(502), basket] }
  expect(validateCartBasketsSchema(cart)).toBe(isValid)
})

test('the total counts every member', () => {
  const baskets = [makeMemberBasket(502, [item]), makeMemberBasket(501, [item, makeCartItem({ total: 500 })])]
  expect(getCartTotal(makeGroupCart({ baskets }))).toBe(2500)
})

const pickup = (branchId: number, latitude?: number) => ({ deliveryMethod: 'pickup', branchId, latitude }) as const
const delivery = (latitude: number, longitude = 46.6732543) =>
  ({ deliveryMethod: 'home_delivery', latitude, longitude }) as const

test.each<[string, Partial<GroupDeliveryOptions>, Partial<GroupDeliveryOptions>, boolean]>([
  ['a branch, seen from two phones', pickup(11, 24), pickup(11, 25), true],
  ['two branches', pickup(11), pickup(12), false],
  ['a point of which the server has dropped digits', delivery(24.7140049), delivery(24.714, 46.67325), true],
  ['the house next door', delivery(24.714), delivery(24.7141), false],
  [
    'no address yet',
    { deliveryMethod: 'home_delivery', ...DEFAULT_LOCATION },
    { deliveryMethod: 'home_delivery' },
    true,
  ],
  ['no address yet, and one', { deliveryMethod: 'home_delivery' }, delivery(24.714), false],
  ['a branch and an address', pickup(11, 24.714), delivery(24.714), false],
])('the same place? %s', (_, one, other, isSame) => {
  expect(isSameDestination(one, other)).toBe(isSame)
})
