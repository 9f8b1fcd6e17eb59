import { put, select } from 'typed-redux-saga'
import { apiEndpoints } from '../api/endpoints'
import { makeApiCall } from '../api/makeApiCall'
import { getCountry } from '../selectors/countries'
import { getLocale } from '../selectors/session'
import { doListUpsellingProducts, doListUpsellingProductsStart, doSetUpsellingProducts } from '../state/catalogue'
import { watchLatest } from './watch'

function* handleUpsellingProducts() {
  yield* put(doListUpsellingProductsStart())
  const country = yield* select(getCountry)
  const headers = { 'Accept-Language': yield* select(getLocale) }
  const answer = yield* makeApiCall(apiEndpoints.listUpsellingProducts({ country }), undefined, { headers })
  yield* put(doSetUpsellingProducts(Array.isArray(answer) ? answer : []))
}

/** What is suggested beside the basket. */
export function* upsellingProductWorkflow() {
  yield* watchLatest(doListUpsellingProducts, handleUpsellingProducts)
}
