import { makeCartItem, makeGroupCart, makeMemberBasket } from '../testing/groupOrders'
import { getCartTotal, validateCartBasketsSchema } from './groupOrders'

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
