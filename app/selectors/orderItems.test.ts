import { addToBasket } from '../state/basket'
import { doSetProducts } from '../state/catalogue'
import { copyComboSections } from '../state/comboSections'
import { doSetFeatureFlags } from '../state/configuration'
import { copyOptions } from '../state/itemOptions'
import type { RootState } from '../state/rootReducer'
import { makeOption, makeProduct, makeSection } from '../testing/catalogue'
import { stateAfter } from '../testing/state'
import {
  getComboChoicesNutritionalInfo,
  getComboPrices,
  getComboSectionsForGroupOrder,
  getSelectedComboProductsForBasketLine,
} from './comboSections'
import {
  getOptionPriceForBasketLine,
  getOptionsByLine,
  getOptionsForProducts,
  getProductOptions,
  getSelectedChoicesForBasketLine,
} from './itemOptions'
import { getSelectedItemsForCurrentOrder } from './orderItems'

const burger = makeProduct({ id: 1, options: [makeOption(1), { ...makeOption(2), choices: [] }] })
const combo = makeProduct({ id: 2 })
const addOns = makeSection({ 12: 2 }, { isUpselling: true })

/** Line 0 is being configured, line 9 is gone, and both must count nowhere. */
const state = stateAfter(
  doSetProducts([burger, combo]),
  doSetFeatureFlags({ itemCustomizationsProducts: [1] }),
  addToBasket({ id: 1, item: burger, quantity: 3 }),
  addToBasket({ id: 2, item: burger, variationId: 7, quantity: 1 }),
  addToBasket({ id: 3, item: combo, quantity: 2 }),
  addToBasket({ id: 4, item: burger, quantity: 0 }),
  ...[0, 1, 4, 9].map(lineId => copyOptions({ lineId, options: [makeOption(1, 2), makeOption(2, 1)] })),
  ...[0, 3, 9].map(lineId => copyComboSections({ lineId, sections: [makeSection({ 10: 1, 11: 0 }), addOns] })),
)

const comboChoices = [
  { productId: 10, quantity: 1, isUpselling: false },
  { productId: 12, quantity: 2, isUpselling: true },
]

test('the basket as an order names it', () => {
  const choices = [{ optionId: 1, choiceId: 2 }]
  expect(getSelectedItemsForCurrentOrder(state)).toStrictEqual([
    { productId: 1, quantity: 3, choices },
    { productId: 7, quantity: 1 },
    { productId: 2, quantity: 2, comboChoices },
  ])
  const linesOf = (variationId?: number) =>
    getSelectedItemsForCurrentOrder(state, { productId: 1, variationId, withLineId: true })
  expect(linesOf()).toStrictEqual([{ lineId: 1, productId: 1, quantity: 3, choices }])
  expect(linesOf(7)).toStrictEqual([{ lineId: 2, productId: 7, quantity: 1 }])
})

test.each<[string, (state: RootState) => unknown, unknown]>([
  ['options of a line', state => getOptionPriceForBasketLine(state, 1), 450],
  ['options of a line of no pieces', state => getOptionPriceForBasketLine(state, 4), 0],
  ['options of the item being configured', state => getOptionPriceForBasketLine(state, 0), 0],
  ['add-ons of one piece of a line', state => getComboPrices(state)[3], 600],
  ['add-ons of a line that is gone', state => getComboPrices(state)[9], undefined],
])('the price of the %s', (_, read, price) => {
  expect(read(state)).toBe(price)
})

test('the choices below a line', () => {
  expect(getSelectedChoicesForBasketLine(state, 1)).toMatchObject([
    { lineId: 1, options: [{ choices: { choiceId: 2 } }] },
  ])
  expect(getSelectedComboProductsForBasketLine(state, 3)).toMatchObject([
    { lineId: 3, comboChoices: [{ id: 10 }, { id: 12 }] },
  ])
  for (const lineId of [0, 2, 9]) {
    expect(getSelectedChoicesForBasketLine(state, lineId)).toEqual([])
    expect(getSelectedComboProductsForBasketLine(state, lineId)).toEqual([])
  }
})

test('the item being configured', () => {
  expect(getOptionsByLine(state, 0)).toEqual([])
  expect(getComboSectionsForGroupOrder(state)).toEqual(comboChoices)
  const drink = { ...makeSection({ 10: 2, 11: 1 }) }
  const [first, second] = drink.products
  const products = [
    { ...first!, calories: 100, calorieBurnTime: 10 },
    { ...second!, quantity: undefined, calories: 50 },
  ]
  const configured = stateAfter(copyComboSections({ lineId: 0, sections: [{ ...drink, products }] }))
  expect(getComboChoicesNutritionalInfo(configured)).toEqual({
    totalCalories: 250,
    totalCaloriesBurnTime: 20,
    comboProducts: [
      { name: 'Product 10', quantity: 2, calories: 200, calorieBurnTime: 20 },
      { name: 'Product 11', quantity: 1, calories: 50, calorieBurnTime: 0 },
    ],
  })
})

test('only listed products can be changed, and only where there is a choice', () => {
  expect(getProductOptions(state, 1)).toEqual([makeOption(1)])
  expect(getProductOptions(state, 2)).toEqual([])
  expect(getOptionsForProducts(state, [1, 2, 99])).toEqual({ 1: [makeOption(1)], 2: [] })
})
