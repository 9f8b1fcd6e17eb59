import { put, select } from 'typed-redux-saga'
import { apiEndpoints } from '../api/endpoints'
import { makeApiCall } from '../api/makeApiCall'
import { getCountry } from '../selectors/countries'
import { getLocale } from '../selectors/session'
import { allUpsellingProducts } from '../selectors/upselling'
import { doListUpsellingProducts, doListUpsellingProductsStart, doSetUpsellingProducts } from '../state/catalogue'
import { watchLoad } from './watch'

function* fetchSuggestions() {
  const country = yield* select(getCountry)
  const headers = { 'Accept-Language': yield* select(getLocale) }
  const answer = yield* makeApiCall(apiEndpoints.listUpsellingProducts({ country }), undefined, { headers })
  // After a failure the old ones stay: only those that are sold now are shown.
  yield* put(doSetUpsellingProducts(Array.isArray(answer) ? answer : yield* select(allUpsellingProducts)))
}

function* handleUpsellingProducts() {
  yield* put(doListUpsellingProductsStart())
  yield* fetchSuggestions()
}

/** What is suggested beside the basket. */
export function* upsellingProductWorkflow() {
  yield* watchLoad(doListUpsellingProducts, handleUpsellingProducts, fetchSuggestions)
}
