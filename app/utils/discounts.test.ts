import type { Discount } from '../types/discounts'
import { getDiscountTerms, getItemTotalDiscount } from './discounts'

const qualifiers = (value: number): Discount['discountQualifiers'] => [{ qualifierType: 'minimum_basket_value', value }]

const percent = (discountValue: number, fields: Partial<Discount> = {}): Discount => ({
  id: 1,
  discountableId: 1,
  discountType: 'percentage',
  discountValue,
  discountQualifiers: qualifiers(0),
  ...fields,
})
const amount = (discountValue: number, fields: Partial<Discount> = {}) =>
  percent(discountValue, { discountType: 'amount', ...fields })

test.each<[string, Discount, { price?: number; quantity?: number; subtotal?: number }, number]>([
  ['below the minimum', percent(10, { discountQualifiers: qualifiers(3000) }), { subtotal: 2999 }, 0],
  ['at the minimum', percent(10, { discountQualifiers: qualifiers(3000) }), { subtotal: 3000 }, 100],
  ['without a minimum it never applies', percent(10, { discountQualifiers: [] }), {}, 0],
  ['no limit', percent(10), { quantity: 3 }, 300],
  [
    'a limit without a number',
    amount(500, { discountLimitType: 'amount', discountLimit: null }),
    { quantity: 3 },
    1500,
  ],
  ['at most an amount', amount(500, { discountLimitType: 'amount', discountLimit: 1000 }), { quantity: 3 }, 1000],
  ['for some pieces', amount(500, { discountLimitType: 'quantity', discountLimit: 2 }), { quantity: 3 }, 1000],
  ['for one piece', percent(20, { discountLimitType: 'quantity', discountLimit: 1 }), { quantity: 4 }, 200],
  ['a line that left the menu', amount(500), { price: 0 }, 0],
  ['an unreadable value', percent(NaN), {}, 0],
])('the discount of a line: %s', (_, discount, { price = 1000, quantity = 1, subtotal = 5000 }, answer) => {
  expect(getItemTotalDiscount(subtotal, { price, quantity, discountData: getDiscountTerms(discount) })).toBe(answer)
})
