import { makeOption, makeProduct } from '../testing/catalogue'
import type { Allergens, ProductOption } from '../types/catalogue'
import { getAllergenLabels, getDynamicAllergensWithOptions } from './allergens'

const withCheese = (selected?: 1 | 2): ProductOption => {
  const option = makeOption(1, selected)
  const contains: Allergens = { milk: 'true', egg: 'true' }
  return {
    ...option,
    choices: option.choices.map(choice => (choice.id === 2 ? { ...choice, allergenInformation: contains } : choice)),
  }
}
const base: Allergens = { milk: 'false', soy: 'true' }
const product = makeProduct({ options: [withCheese()], allergenInformation: base })

test.each<[string, ProductOption[], ProductOption[], Allergens | undefined, Allergens | undefined]>([
  [
    'a choice adds what the product names as absent',
    product.options,
    [withCheese(2)],
    base,
    { milk: 'true', soy: 'true' },
  ],
  ['a choice of the product itself', [withCheese(2)], [], base, { milk: 'true', soy: 'true' }],
  ['the product as it comes', product.options, [withCheese()], base, base],
  ['a product without options', [], [withCheese(2)], base, base],
  ['nothing known', product.options, [withCheese(2)], undefined, undefined],
])('%s', (_, productOptions, lineOptions, known, answer) => {
  expect(getDynamicAllergensWithOptions(productOptions, lineOptions, product, known)).toEqual(answer)
})

test('only the text "true" names an allergen', () => {
  const answers = {
    shellfish: 'true',
    gluten: true,
    milk: 'false',
    celery: 'true',
    fish: 'true',
  } as unknown as Allergens
  expect(getAllergenLabels(answers).map(({ icon }) => icon)).toEqual(['CrustaceansIcon', 'FishIcon'])
  expect(getAllergenLabels(undefined)).toEqual([])
})
