/*
 * Checks the bill that priceBasket makes of a basket, using seeded products. Each test goes
 * through price, which makes a world, applies the settings and fills in pickup, so a case names
 * only what differs. Prices include VAT, so the expected tax is a share taken out of the total,
 * not something added to it.
 */
import { priceBasket } from './pricing'
import { makeWorld } from './seed/world'

type Basket = Parameters<typeof priceBasket>[1]

const price = (basket: Partial<Basket> & Pick<Basket, 'items'>, settings = {}) => {
  const world = makeWorld('prices', 1)
  Object.assign(world.settings, settings)
  return priceBasket(world, { deliveryMethod: 'pickup', ...basket })
}
const one = (productId: number, more = {}) => ({ productId, quantity: 1, ...more })

// The tax is total * percent / (100 + percent), rounded: 4600 * 15 / 115 = 600, 1500 * 10 / 110 =
// 136 and 1500 * 5 / 105 = 71. Garlic costs 200 in each piece, so three of 110 cost 3 * (2300 +
// 200) = 7500.
test.each<[string, Parameters<typeof price>[0], object]>([
  [
    'VAT is inside the price',
    { items: [one(110, { quantity: 2 })] },
    { itemsSubtotal: 4000, itemsTax: 600, taxPercent: 15, discountedAmount: 0, total: 4600 },
  ],
  [
    'choices count for each piece',
    { items: [one(110, { quantity: 3, choices: [{ optionId: 32, choiceId: 322 }] })] },
    { total: 7500 },
  ],
  [
    'of a combo only the add-ons cost, for each of its pieces',
    {
      items: [
        one(121, {
          quantity: 2,
          comboChoices: [
            { productId: 130, quantity: 2, isUpselling: false },
            { productId: 132, quantity: 2, isUpselling: true },
          ],
        }),
      ],
    },
    { total: 2 * (2500 + 2 * 300) },
  ],
  ['the branch has prices of its own', { items: [one(101)], place: { branchId: 12 } }, { total: 1700 }],
  ['so has the delivery area', { items: [one(101)], place: { deliveryAreaId: 602 } }, { total: 1600 }],
  ['Bahrain has 10 % VAT', { items: [one(2101)] }, { taxPercent: 10, itemsTax: 136, total: 1500 }],
  ['the Emirates have 5 %', { items: [one(1101)] }, { taxPercent: 5, itemsTax: 71, total: 1500 }],
])('%s', (_name, basket, totals) => {
  expect(price(basket).totals).toMatchObject(totals)
})

test('a discount needs its minimum, and lowers no more pieces than its limit', () => {
  const discounts = [{ discount_id: 1, discountable_id: 111, discountable_quantity: 2 }]
  const discountOf = (items: Basket['items']) => price({ items, discounts }).totals.discountedAmount
  expect(discountOf([one(111)])).toBe(0)
  expect(discountOf([one(111, { quantity: 2 })])).toBe(230)
  // No line holds the discount's product, so the entry is skipped whatever the basket is worth.
  expect(discountOf([one(101, { quantity: 9 })])).toBe(0)
})

test('the rows of a bill add up to its total, with delivery, service fee and discount', () => {
  const discounts = [{ discount_id: 1, discountable_id: 111, discountable_quantity: 1 }]
  const items = [one(111), one(101, { quantity: 3 })]
  const { totals, fees } = price({ items, discounts, deliveryMethod: 'home_delivery' }, { serviceFeePercent: 7 })
  expect(fees).toEqual([{ id: 1, name: 'Delivery', subtotal: 1000, tax: 150, taxPercent: 15, total: 1150 }])
  const { itemsSubtotal, itemsTax, discountedAmount, serviceFeeSubtotal = 0, serviceFeeTax = 0 } = totals
  expect(serviceFeeSubtotal + serviceFeeTax).toBe(476)
  // itemsSubtotal is still without the discount, while itemsTax is worked out after it, so the
  // discount is taken off here once.
  expect(itemsSubtotal - discountedAmount + itemsTax + 1150 + 476).toBe(totals.total)
  expect(price({ items }).totals).not.toHaveProperty('serviceFeePercent')
})

test('unknown products and choices are refused', () => {
  expect(() => price({ items: [one(999)] })).toThrow('Refused')
  // Choice 332 exists, but option 33 belongs to 130, and findChoice searches only the options of
  // the product itself.
  expect(() => price({ items: [one(101, { choices: [{ optionId: 33, choiceId: 332 }] })] })).toThrow('Refused')
})
