import { put, select } from 'typed-redux-saga'
import { apiEndpoints } from '../api/endpoints'
import { makeApiCall } from '../api/makeApiCall'
import { getAllProducts } from '../selectors/catalogue'
import { isInternationalOrdersEnabled } from '../selectors/configuration'
import { fitsCountry } from '../selectors/countries'
import { getCoordinatesForDefaultLocation } from '../selectors/location'
import { getDeliveryMethod } from '../selectors/orderFlow'
import { doListProducts, doListProductsStart, doSetProducts } from '../state/catalogue'
import { setCountry } from '../state/location'
import { countryChanged } from '../state/locationRequests'
import type { Product } from '../types/catalogue'
import { getCountryCode } from '../utils/countries'
import { watchLatest } from './watch'

/** The basket was filled from the catalogue that is held: prices of another country don't fit it. */
function* noticeCountry(products: Product[]) {
  const country = getCountryCode(products)
  if (country && country !== getCountryCode(yield* select(getAllProducts))) yield* put(countryChanged(country))
}

/** Every page up to the first empty one; nothing at all when one fails. */
function* loadCatalogue() {
  const isInternational = yield* select(isInternationalOrdersEnabled)
  const point = isInternational ? yield* select(getCoordinatesForDefaultLocation) : undefined
  const products: Product[] = []
  for (let page = 1; ; page++) {
    const answer = yield* makeApiCall(apiEndpoints.listProducts(page, yield* select(getDeliveryMethod)), point)
    if (!Array.isArray(answer)) return undefined
    if (page === 1) yield* noticeCountry(answer)
    if (answer.length === 0) return products
    products.push(...answer)
  }
}

/** After a failure the old catalogue is better than none, unless its prices are those of another country. */
function* getHeldCatalogue() {
  const held = yield* select(getAllProducts)
  return (yield* select(fitsCountry, getCountryCode(held))) ? held : []
}

/** Always ends with the list: others wait for it. */
function* handleListProducts() {
  yield* put(doListProductsStart())
  yield* put(doSetProducts((yield* loadCatalogue()) ?? (yield* getHeldCatalogue())))
}

export function* productListWorkflow() {
  // One watcher for both: else the list of the old country could come last and stay.
  yield* watchLatest([doListProducts, setCountry], handleListProducts)
}
