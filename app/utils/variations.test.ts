/*
 * Checks how a product's variations are priced against it, matched to a descriptor by name, and
 * picked one at a time. One list, built once from two variations, feeds both tests.
 */
import { makeProduct } from '../testing/catalogue'
import type { Variation } from '../types/catalogue'
import { generateProductsById } from './products'
import {
  getLoadtimeVariation,
  getProductVariations,
  getSelectedVariation,
  toggleVariation,
  variations,
} from './variations'

const product = makeProduct({
  variations: [
    { productId: 2, name: 'Spicy' },
    { productId: 3, name: 'Large' },
  ],
})
/**
 * Variation 3 has no product here, so it falls back to cost 0 and in stock. Variation 2 costs 800
 * - 1000 = -200 against its base product.
 */
const products = generateProductsById([makeProduct({ id: 2, price: 800, inStock: false })])
const list = getProductVariations(product, products, variations('en'))

test('a variation takes its price and stock from its own product, its picture from its name', () => {
  expect(list).toMatchObject([
    { id: 1, productId: 2, cost: -200, inStock: false, isSelected: false },
    { id: 0, productId: 3, cost: 0, inStock: true, isSelected: false, iconImage: '' },
  ])
  expect(list[0]?.iconImage).toMatch(/^data:image/)
  // In Arabic the descriptor bears the Arabic word, so "Spicy" finds no match and gets id 0 and no
  // picture.
  expect(getProductVariations(product, products, variations('ar'))[0]).toMatchObject({ id: 0, iconImage: '' })
})

test('one variation at most is picked', () => {
  let picked = getLoadtimeVariation(list, { variationId: 3 })
  const press = (productId: number) => {
    // The setter replaces `picked`, so a press builds on the result of the one before.
    toggleVariation(picked, (changed: Variation[]) => (picked = changed), { productId })
    return picked.map(({ isSelected }) => isSelected)
  }
  expect(getSelectedVariation(picked, product, products)).toEqual({
    selectedVariation: picked[1],
    variationItem: undefined,
  })
  expect(press(2)).toEqual([true, false])
  expect(getSelectedVariation(picked, product, products).variationItem).toBe(products[2])
  expect(press(2)).toEqual([false, false])
  expect(getSelectedVariation(picked, product, products).variationItem).toBe(product)
})
