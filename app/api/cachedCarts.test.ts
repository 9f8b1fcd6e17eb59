import { makeCartItem, makeGroupCart, makeMemberBasket } from '../testing/groupOrders'
import type { GroupCart } from '../types/groupOrders'
import {
  cartsKey,
  getAllCachedCarts,
  getCachedCartId,
  getCachedDeliveryOptions,
  getCachedIsHostBasket,
  getCachedOwnerBasket,
  getCachedServerItemDetail,
  getCachedServerItemWithProductId,
  getIsGroupOrderActive,
} from './cachedCarts'
import { setOptimisticBasketUpdate } from './groupCartItems'
import { queryClient } from './queryClient'

const cache = (carts: unknown) => queryClient.setQueryData(cartsKey, carts)

afterEach(() => queryClient.clear())

test.each<[string, unknown, boolean]>([
  ['nothing cached', undefined, false],
  ['no carts', [], false],
  ['something else than a list', { error: 'No' }, false],
  ['a cart in progress', [makeGroupCart()], true],
  ['a confirmed cart', [makeGroupCart({ status: 'confirmed' })], true],
  ['an ordered cart', [{ ...makeGroupCart(), status: 'ordered' }], false],
  ['an estimate before a group cart', [makeGroupCart({ groupOrder: false }), makeGroupCart()], false],
])('%s', (_name, carts, isActive) => {
  cache(carts)
  expect(getIsGroupOrderActive()).toBe(isActive)
  expect(getCachedCartId()).toBe(isActive ? 701 : undefined)
  expect(getCachedIsHostBasket(501)).toBe(isActive)
  expect(getCachedIsHostBasket(undefined)).toBe(false)
  expect(getCachedDeliveryOptions()).toEqual(isActive ? { deliveryMethod: 'pickup', branchId: 11 } : undefined)
})

test('an item is found by what it is made of', () => {
  const choice = (choiceId: number) => ({ optionId: 1, choiceId, receiptName: { en: 'Cheese', ar: 'جبنة' } })
  const combo = { productId: 150, quantity: 1, isUpselling: false }
  const items = [
    makeCartItem({ id: 1, choices: [choice(1), choice(2)] }),
    makeCartItem({ id: 2, choices: [choice(3)], comboChoices: [combo] }),
  ]
  cache([makeGroupCart({ baskets: [makeMemberBasket(502), makeMemberBasket(501, items)] })])
  const find = (choices: (typeof items)[0]['choices'], comboChoices: (typeof items)[0]['comboChoices'] = []) =>
    getCachedServerItemWithProductId({ userId: 501, productId: '101', choices, comboChoices })?.id

  expect(find([choice(1), choice(2)])).toBe(1)
  expect(find([choice(2), choice(1)])).toBeUndefined()
  expect(find([{ ...choice(3), receiptName: { en: 'Cheese', ar: 'Cheese' } }])).toBeUndefined()
  expect(find([], [{ isUpselling: false, quantity: 1, productId: 150 }])).toBe(2)
  expect(getCachedServerItemDetail({ userId: 501, itemId: '2' })?.id).toBe(2)
  expect(getCachedServerItemDetail({ userId: 502, itemId: '2' })).toBeUndefined()
})

test('a changed basket takes the place of the old one in the only cart that is kept', () => {
  const baskets = [makeMemberBasket(502), makeMemberBasket(501)]
  cache([makeGroupCart({ baskets }), makeGroupCart({ id: 2 }), makeGroupCart({ id: 3 })])
  setOptimisticBasketUpdate(makeMemberBasket(501, [makeCartItem()]))
  expect(getAllCachedCarts()?.map(({ id }) => id)).toEqual([701])
  expect(getCachedOwnerBasket(501)?.items).toHaveLength(1)

  const before: GroupCart[] | undefined = getAllCachedCarts()
  setOptimisticBasketUpdate(makeMemberBasket(599))
  expect(getAllCachedCarts()).toEqual(before)

  queryClient.clear()
  setOptimisticBasketUpdate(makeMemberBasket(501))
  expect(getAllCachedCarts()).toEqual([])
})
