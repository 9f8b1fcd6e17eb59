import { doSetProducts, doSetUpsellingProducts } from '../state/catalogue'
import { makeProduct } from '../testing/catalogue'
import { stateAfter } from '../testing/state'
import { chooseUpsellingProducts } from './upselling'

test('only what can be ordered is suggested', () => {
  const suggest = (productId: number) => ({ productId, displayName: '', active: productId !== 4 })
  const products = [makeProduct({ id: 1 }), makeProduct({ id: 2, inStock: false }), makeProduct({ id: 4 })]
  const state = stateAfter(doSetProducts(products), doSetUpsellingProducts([1, 2, 3, 4].map(suggest)))
  expect(chooseUpsellingProducts(state)).toEqual([suggest(1)])
})
