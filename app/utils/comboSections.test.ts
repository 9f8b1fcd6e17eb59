import { makeProduct, makeSection } from '../testing/catalogue'
import type { ProductComboSection } from '../types/catalogue'
import {
  calculateSelections,
  getComboChoiceText,
  getLineWithExactComboChoices,
  getSelectedComboChoices,
  getSelectedComboProducts,
  getSelectedServerComboChoices,
  getServerComboChoiceText,
  keepComboChoices,
} from './comboSections'
import { generateProductsById } from './products'

const sections = [makeSection({ 10: 1, 11: 0 }), makeSection({ 12: 2 }, { id: 2, isUpselling: true })]
const combo = makeProduct({ id: 1 })
const fries = makeProduct({ id: 12, price: 250 })

test.each([
  ['the price of the menu', [combo, fries], 250],
  ['its own price where the menu lacks it', [combo], 300],
  ['nothing while the combo is sold out', [{ ...combo, inStock: false }, fries], 0],
  ['nothing once the combo has left the menu', [fries], 0],
])('an add-on costs %s', (_, products, price) => {
  expect(getSelectedComboChoices(sections, 1, generateProductsById(products))).toEqual([
    { id: 10, name: 'Product 10', quantity: 1, price: 0, isUpselling: false },
    { id: 12, name: 'Product 12', quantity: 2, price, isUpselling: true },
  ])
})

test.each<[string, ProductComboSection[], boolean]>([
  ['one too few', [makeSection({ 1: 1 }, { requiredSelections: 2 })], true],
  ['add-ons make up for nothing', [makeSection({ 1: 0 }), makeSection({ 2: 3 }, { isUpselling: true })], true],
  [
    'one section makes up for another',
    [makeSection({ 1: 3 }, { requiredSelections: 2 }), makeSection({ 2: 0 })],
    false,
  ],
])('%s', (_, given, isButtonDisabled) => {
  expect(calculateSelections(given).isButtonDisabled).toBe(isButtonDisabled)
})

test('a line has the same choices only in the same quantities', () => {
  const choice = (productId: number, quantity: number) => ({ productId, quantity, isUpselling: false })
  const item = (...comboChoices: ReturnType<typeof choice>[]) => ({ productId: 1, quantity: 1, comboChoices })
  const more = item(choice(10, 1), choice(12, 2), choice(13, 1))
  const same = item(choice(12, 2), choice(10, 1))
  const plain = { productId: 1, quantity: 1 }
  const chosen = getSelectedComboChoices(sections)
  expect(getLineWithExactComboChoices(chosen, [plain, more, item(choice(10, 1), choice(12, 1)), same])).toBe(same)
  expect(getLineWithExactComboChoices(chosen, [plain, more])).toBeUndefined()
  expect(getLineWithExactComboChoices([], [more, plain])).toBe(plain)
  const twoDrinks = getSelectedComboChoices([makeSection({ 10: 1, 11: 0 }), makeSection({ 10: 0, 11: 1 })])
  expect(getLineWithExactComboChoices(twoDrinks, [item(choice(10, 1), choice(10, 1))])).toBeUndefined()
})

test('what was chosen stays in a combo that offers more by now, but not where another number is to be chosen', () => {
  const [main, addOns] = sections
  const dessert = makeSection({ 14: 0 }, { id: 3 })
  const offered = [makeSection({ 10: 0, 11: 0, 13: 0 }), dessert, { ...addOns!, requiredSelections: 2 }]
  const kept = keepComboChoices(offered, [main!, makeSection({ 12: 1 }, { id: 2 })])
  expect(getSelectedComboProducts(kept!.slice(0, 2))).toMatchObject([{ id: 10, quantity: 1 }])
  expect(kept?.[2]).toBe(offered[2])
  expect(keepComboChoices([dessert], sections)).toBeUndefined()
})

test('an ordered combo marks its products again', () => {
  const severalOfOne = makeSection({ 11: 0 }, { allowDuplicateSelections: true })
  const marked = getSelectedServerComboChoices([{ productId: 11, quantity: 2 }], [...sections, severalOfOne])
  expect(
    marked.flatMap(({ products }) => products.map(product => [product.id, product.quantity, product.isSelected])),
  ).toEqual([
    [10, 0, false],
    [11, 2, true],
    [12, 0, false],
    [11, 2, false],
  ])
  expect(getSelectedServerComboChoices([], undefined)).toEqual([])
})

test('a drink of the combo does not come back as a second one that is charged', () => {
  const offered = [makeSection({ 10: 0 }), makeSection({ 10: 0 }, { id: 2, isUpselling: true })]
  const ordered = [{ productId: 10, quantity: 1, isUpselling: false }]
  expect(getSelectedComboChoices(getSelectedServerComboChoices(ordered, offered))).toMatchObject([
    { id: 10, isUpselling: false },
  ])
})

test('texts of choices', () => {
  const comboChoices = getSelectedComboChoices(sections, 1, generateProductsById([combo, fries]))
  expect(getComboChoiceText({ comboChoices }, 'en', 'BH')).toEqual(['1 Product 10 ', '2 Product 12 (+0.500)'])
  expect(getServerComboChoiceText({ quantity: 2, receiptName: { ar: 'بطاطس' }, total: 500 }, 'ar', 'SA')).toBe(
    '٢ بطاطس (+٥.٠٠)',
  )
  expect(getServerComboChoiceText({ quantity: 2 }, 'en', 'SA')).toBe('2  ')
})
