import { doSetProducts, doSetUpsellingProducts } from '../state/catalogue'
import { makeProduct } from '../testing/catalogue'
import { stateAfter } from '../testing/state'
import { chooseUpsellingProducts } from './upselling'

test('only what is in stock is suggested', () => {
  const suggest = (productId: number) => ({ productId, displayName: '', active: true })
  const products = [makeProduct({ id: 1 }), makeProduct({ id: 2, inStock: false })]
  const state = stateAfter(doSetProducts(products), doSetUpsellingProducts([1, 2, 3].map(suggest)))
  expect(chooseUpsellingProducts(state)).toEqual([suggest(1)])
})
