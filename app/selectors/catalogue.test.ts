import { doSetProducts } from '../state/catalogue'
import { doSetFeatureFlags } from '../state/configuration'
import { confirmInStoreOrderRestaurant, setCountry } from '../state/location'
import { setBranchProductsDone, setDeliveryAreaProductsDone } from '../state/menus'
import type { RootState } from '../state/rootReducer'
import { makeProduct } from '../testing/catalogue'
import { makeOrder } from '../testing/orders'
import { stateAfter } from '../testing/state'
import {
  chooseProductById,
  getAllProductsById,
  getBranchProductsById,
  getCountryProducts,
  getProductByIdOrVariationId,
  isProductInStock,
  isVariation,
} from './catalogue'

const saudi = makeProduct({ id: 1, variations: [{ productId: 2, name: 'Spicy' }] })
const everywhere = makeProduct({ id: 2, countryCodes: ['SA', 'AE'], inStock: false })
const nowhere = makeProduct({ id: 3, countryCodes: undefined, inStock: undefined })
const catalogue = doSetProducts([saudi, everywhere, nowhere])

const own = [makeProduct({ id: 1, price: 900 })]
const inBranch = confirmInStoreOrderRestaurant({ ...makeOrder().branch, hasCustomMenu: true })
const areaMenus = doSetFeatureFlags({ deliveryAreaMenu: true })

const idsOf = (read: (state: RootState) => object) => (state: RootState) => Object.keys(read(state)).map(Number)
const priceOf1 = (state: RootState) => chooseProductById(state)[1]?.price

test.each<[string, (state: RootState) => unknown, RootState, unknown]>([
  ['an empty catalogue', getAllProductsById, stateAfter(), {}],
  [
    'the later of two products with one id',
    state => getAllProductsById(state)[1]?.price,
    stateAfter(doSetProducts([makeProduct({ price: 1 }), makeProduct({ price: 2 })])),
    2,
  ],
  ['no country chosen', getCountryProducts, stateAfter(catalogue), [saudi, everywhere, nowhere]],
  ['the products of a country', getCountryProducts, stateAfter(catalogue, setCountry('AE')), [everywhere]],

  ['the branch prices what it sells', priceOf1, stateAfter(catalogue, inBranch, setBranchProductsDone(own)), 900],
  ['a branch whose products are still to come', priceOf1, stateAfter(catalogue, inBranch), 1000],
  ['the general menu in spite of loaded products', priceOf1, stateAfter(catalogue, setBranchProductsDone(own)), 1000],
  ['the delivery area', priceOf1, stateAfter(catalogue, areaMenus, setDeliveryAreaProductsDone(own)), 900],
  [
    'an area without products sells those of the country',
    idsOf(getBranchProductsById),
    stateAfter(catalogue, areaMenus, setCountry('AE')),
    [2],
  ],

  ['in stock', state => isProductInStock(state, 3), stateAfter(catalogue), true],
  ['out of stock', state => isProductInStock(state, 2), stateAfter(catalogue), false],
  ['no product is in stock', state => isProductInStock(state, undefined), stateAfter(catalogue), true],

  ['a variation', state => [isVariation(state, 2), isVariation(state, 1)], stateAfter(catalogue), [true, false]],
  ['the product of a variation', state => getProductByIdOrVariationId(state, 2), stateAfter(catalogue), saudi],
  ['an unknown id', state => getProductByIdOrVariationId(state, 9), stateAfter(catalogue), undefined],
])('%s', (_, read, state, answer) => {
  expect(read(state)).toEqual(answer)
})
