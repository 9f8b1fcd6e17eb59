import { put, select } from 'typed-redux-saga'
import { apiEndpoints } from '../api/endpoints'
import { makeCustomerCall } from '../api/makeApiCall'
import { getLocation } from '../selectors/location'
import { getDiscountsAction, setDiscountsAction } from '../state/discounts'
import { doLoginUserDone, doRegisterUserDone, invalidateSession, signOut } from '../state/session'
import { watchLatest } from './watch'

/** Those of the customer, for the place where the phone is. Old ones must not stay: prices are shown with them. */
function* getDiscounts() {
  const answer = yield* makeCustomerCall(apiEndpoints.discounts(), yield* select(getLocation))
  yield* put(setDiscountsAction(Array.isArray(answer) ? answer : []))
}

function* askForDiscounts() {
  yield* put(getDiscountsAction())
}

export function* discountsWorkflow() {
  yield* watchLatest(getDiscountsAction, getDiscounts)
  yield* watchLatest([doLoginUserDone, doRegisterUserDone, signOut, invalidateSession], askForDiscounts)
}
