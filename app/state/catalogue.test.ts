import { makeProduct } from '../testing/catalogue'
import { doListProductsStart, doSetProducts, productState } from './catalogue'

const variation = (productId: number) => ({ productId, name: '' })
const products = [
  makeProduct({ id: 1, variations: [variation(11), variation(12)] }),
  makeProduct({ id: 2, variations: [variation(12)] }),
  makeProduct({ id: 3 }),
]

test('finds the product that offers a variation; of two, the later one', () => {
  expect(productState(undefined, doSetProducts(products)).variationIdToProductIdMap).toEqual({ '11': 1, '12': 2 })
})

test('keeps the old catalogue until the new one is there, even an empty one', () => {
  const held = productState(undefined, doSetProducts(products))
  expect(productState(held, doListProductsStart())).toEqual({ ...held, productsLoading: true })
  expect(productState(held, doSetProducts([]))).toEqual(productState.getInitialState())
})
