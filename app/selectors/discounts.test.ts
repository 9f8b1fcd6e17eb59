import { addToBasket } from '../state/basket'
import { doSetProducts } from '../state/catalogue'
import { doSetFeatureFlags } from '../state/configuration'
import { setDiscountsAction } from '../state/discounts'
import { groupOrderFollowed } from '../state/groupOrders'
import { doFetchProductsDone } from '../state/menus'
import { rootReducer, type RootState } from '../state/rootReducer'
import { makeMenuEntry, makeProduct } from '../testing/catalogue'
import { stateAfter } from '../testing/state'
import type { Discount } from '../types/discounts'
import { userLineItems } from './basket'
import { buildBasketDiscounts, getAllDiscounts, getFirstDiscountedItemWithDetails, isDiscountableId } from './discounts'
import { getCustomMenuItems } from './menus'

const discount: Discount = {
  id: 7,
  discountableId: '2',
  discountType: 'percentage',
  discountValue: 10,
  discountQualifiers: [{ qualifierType: 'minimum_basket_value', value: 3000 }],
}
const plain = makeProduct({ id: 1 })
const discounted = makeProduct({ id: 2, price: 1055 })

const state = stateAfter(
  doSetFeatureFlags({ enableDiscounts: true }),
  setDiscountsAction([discount]),
  doSetProducts([plain, discounted]),
  doFetchProductsDone([makeMenuEntry(plain), makeMenuEntry(discounted)]),
  addToBasket({ id: 1, item: plain, quantity: 1 }),
  addToBasket({ id: 2, item: discounted, quantity: 3 }),
  addToBasket({ id: 3, item: plain, variationId: 2, quantity: 1 }),
  addToBasket({ id: 4, item: makeProduct({ id: 9 }), variationId: 2, quantity: 0 }),
)
const lines = userLineItems(state)

test('a basket asks for the discount of each line that it applies to', () => {
  expect(buildBasketDiscounts(state, lines, 3000)).toEqual([
    { discount_id: 7, discountable_id: '2', discountable_quantity: 3 },
    { discount_id: 7, discountable_id: '2', discountable_quantity: 1 },
  ])
  expect(buildBasketDiscounts(state, lines, 2999)).toEqual([])
  expect(getFirstDiscountedItemWithDetails(state, lines)).toEqual({ item: lines[1], discount })
  const soldOut = lines.map(line => (line.id === 2 ? { ...line, inMenu: false } : line))
  expect(getFirstDiscountedItemWithDetails(state, soldOut)).toEqual({ item: lines[2], discount })
})

test('a group order hides the discounts, and its end shows them again', () => {
  const isMarked = (now: RootState) => getCustomMenuItems(now).map(({ isDiscounted = false }) => isDiscounted)
  expect(isMarked(state)).toEqual([false, true])

  const together = rootReducer(state, groupOrderFollowed({ id: 3, ownerId: 501 }))
  expect(isMarked(together)).toEqual([false, false])
  expect(getAllDiscounts(together)).toEqual([])
  expect(isDiscountableId(together, 2)).toBe(false)
  expect(userLineItems(together)[1]?.discountData).toBeUndefined()
  expect(buildBasketDiscounts(together, lines, 3000)).toEqual([])

  expect(isMarked(rootReducer(together, groupOrderFollowed(null)))).toEqual([false, true])
})
