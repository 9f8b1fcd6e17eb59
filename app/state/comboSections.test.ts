import type { ProductComboSection } from '../types/catalogue'
import { clearBasket } from './basket'
import {
  clearNonBasketCurrentComboSections,
  comboSections,
  copyComboSections,
  deleteSavedLineComboSections,
  modifyComboSections,
} from './comboSections'

const makeSection = (fields: Partial<ProductComboSection>): ProductComboSection => ({
  id: 5,
  name: 'Drink',
  requiredSelections: 1,
  isUpselling: false,
  allowDuplicateSelections: false,
  products: [1, 2, 3].map(id => ({ id, name: '', price: 300 })),
  ...fields,
})

/** Taps products, or sets their quantities, one after the other; gives the chosen quantity of each. */
function chooseIn(fields: Partial<ProductComboSection>, taps: (number | [id: number, quantity: number])[]) {
  const started = comboSections(undefined, copyComboSections({ lineId: 0, sections: [makeSection(fields)] }))
  const { currentComboSections } = taps.reduce((state, tap) => {
    const [productId, quantity] = typeof tap === 'number' ? [tap, 1] : tap
    return comboSections(state, modifyComboSections({ lineId: 0, sectionId: 5, productId, quantity }))
  }, started)
  return currentComboSections?.[0]?.[0]?.products.map(product => product.quantity ?? 0)
}

test.each<[string, Parameters<typeof chooseIn>[0], Parameters<typeof chooseIn>[1], number[]]>([
  ['one choice moves', { requiredSelections: 1 }, [1, 2], [0, 1, 0]],
  ['one choice stays chosen', { requiredSelections: 1 }, [1, 2, 2], [0, 1, 0]],
  ['one choice, though more of it would be allowed', { allowDuplicateSelections: true }, [[2, 4]], [0, 1, 0]],
  ['a full section takes no more', { requiredSelections: 2 }, [1, 2, 3], [1, 1, 0]],
  ['a full section takes another for one that is given back', { requiredSelections: 2 }, [1, 2, 1, 3], [0, 1, 1]],
  ['as many as asked for', { requiredSelections: 2, allowDuplicateSelections: true }, [[1, 5]], [5, 0, 0]],
  [
    'add-ons in any number',
    { requiredSelections: 0, isUpselling: true, allowDuplicateSelections: true },
    [[1, 3], 2],
    [3, 1, 0],
  ],
  ['add-ons, each on and off', { requiredSelections: 0, isUpselling: true }, [1, 2, 1], [0, 1, 0]],
  ['no add-on that nobody tapped', { requiredSelections: 0, isUpselling: true }, [[1, 0]], [0, 0, 0]],
  ['a section that asks for nothing', { requiredSelections: 0 }, [1], [0, 0, 0]],
  ['a product of another section', { requiredSelections: 1 }, [1, 9], [1, 0, 0]],
])('%s', (_, section, taps, quantities) => {
  expect(chooseIn(section, taps)).toEqual(quantities)
})

test('a choice stays on its line', () => {
  const sections = [makeSection({})]
  const copied = [0, 1].reduce((state, lineId) => comboSections(state, copyComboSections({ lineId, sections })), {})
  const tap = { sectionId: 5, productId: 1, quantity: 1 }
  const { currentComboSections } = comboSections(copied, modifyComboSections({ lineId: 0, ...tap }))
  expect(currentComboSections?.[0]).not.toEqual(sections)
  expect(currentComboSections?.[1]).toEqual(sections)
})

test.each<[string, Parameters<typeof comboSections>[1], object]>([
  ['the configured combo is done', clearNonBasketCurrentComboSections(), { currentComboSections: { 1: [] } }],
  ['a removed line', deleteSavedLineComboSections({ lineId: 1 }), { currentComboSections: { 0: [] } }],
  ['an emptied basket', clearBasket(), {}],
])('%s', (_, action, after) => {
  expect(comboSections({ currentComboSections: { 0: [], 1: [] } }, action)).toEqual(after)
})
