import { makeProduct } from '../testing/catalogue'
import type { PlacedOrderItem } from '../types/orders'
import { getBasketItems, getLineItems, getLineItemsFromOrder } from './receipt'

const burger = makeProduct({
  id: 101,
  name: 'Burger',
  shortName: 'Large',
  countryCode: 'BH',
  options: [
    {
      id: 7,
      name: 'Sauce',
      choices: [{ id: 71, name: 'Garlic', price: 100, additive: true, calories: 50, default: false }],
    },
  ],
})

const section = { requiredSelections: 1, allowDuplicateSelections: false }
const fries = { id: 201, name: 'Fries', price: 500 }
const combo = makeProduct({
  id: 102,
  name: 'Combo',
  sections: [
    { ...section, id: 1, name: 'Side', isUpselling: false, products: [fries] },
    { ...section, id: 2, name: 'One more', isUpselling: true, products: [fries] },
  ],
})

const item: PlacedOrderItem = {
  productId: 101,
  quantity: 2,
  total: 3000,
  discountAmount: 0,
  productName: 'Burger of old',
  variationId: null,
  product: makeProduct({ id: 101, name: 'Archived burger', countryCode: 'AE' }),
}

it('names a line and its choices after the product', () => {
  const choices = [
    { optionId: 7, choiceId: 71 },
    { optionId: 7, choiceId: 72 },
    { optionId: 8, choiceId: 71 },
  ]
  expect(getLineItems({ items: [item, { ...item, choices }] }, { 101: burger })[1]).toMatchObject({
    id: '1',
    title: 'Burger - Large',
    total: 3000,
    countryCode: 'BH',
    selectedLineOptions: [
      {
        lineId: 1,
        quantity: 2,
        options: [
          {
            option: { optionId: 7, name: 'Sauce' },
            choices: { choiceId: 71, name: 'Garlic', price: 100, additive: true, calories: 50, default: false },
            price: 100,
          },
        ],
      },
    ],
    selectedLineComboChoices: [],
  })
})

it('charges a combo choice only in the sections that sell more', () => {
  const comboChoices = [
    { productId: 201, quantity: 1, isUpselling: false },
    { productId: 999, quantity: 1, isUpselling: false },
  ]
  const [line] = getBasketItems([{ ...item, productId: 102, comboChoices }], { 102: combo })
  expect(line?.selectedLineComboChoices).toEqual([
    {
      lineId: 0,
      comboChoices: [
        { id: 201, name: 'Fries', quantity: 1, price: 0, isUpselling: false },
        { id: 201, name: 'Fries', quantity: 1, price: 500, isUpselling: true },
      ],
    },
  ])
})

it('does with what the order says of a product that is no longer sold', () => {
  const nothingChosen = { countryCode: 'SA', selectedLineOptions: [], selectedLineComboChoices: [] }
  const choices = [{ optionId: 7, choiceId: 71 }]
  expect(getLineItems({ items: [{ ...item, choices }] }, {})).toMatchObject([
    { title: 'Burger of old', ...nothingChosen },
  ])
  expect(getLineItems({ items: [{ ...item, productName: undefined }] }, {})).toMatchObject([{ title: '' }])
  expect(getLineItems({}, {})).toEqual([])
})

it('does without the lists that an old order lacks', () => {
  const lacking = { options: undefined, sections: null } as never
  const choices = { choices: [{ optionId: 7, choiceId: 71 }], comboChoices: null } as never
  const lines = [
    { ...item, ...(choices as object) },
    { ...item, choices: null as never, comboChoices: [{ productId: 201, quantity: 1, isUpselling: false }] },
  ]
  expect(getBasketItems(lines, { 101: { ...burger, ...(lacking as object) } })).toMatchObject([
    { title: 'Burger - Large', selectedLineOptions: [], selectedLineComboChoices: [] },
    { title: 'Burger - Large', selectedLineOptions: [], selectedLineComboChoices: [] },
  ])
})

it('reads archived orders without the catalogue', () => {
  expect(getLineItemsFromOrder({ items: [item] })).toMatchObject([{ title: 'Archived burger', countryCode: 'AE' }])
})
