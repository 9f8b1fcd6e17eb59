import { put, select } from 'typed-redux-saga'
import { apiEndpoints } from '../api/endpoints'
import { makeCustomerCall } from '../api/makeApiCall'
import { getLocation } from '../selectors/location'
import { getDiscountsAction, setDiscountsAction } from '../state/discounts'
import { appStateChange, doLoginUserDone, doRegisterUserDone, invalidateSession, signOut } from '../state/session'
import { watchLatest, watchLoad } from './watch'

/** Those of the customer, for the place where the phone is. Old ones must not stay: prices are shown with them. */
function* getDiscounts(request: ReturnType<typeof getDiscountsAction | typeof appStateChange>) {
  const answer = yield* makeCustomerCall(apiEndpoints.discounts(), yield* select(getLocation))
  // Back in the app without a connection, the customer keeps what was offered.
  if (appStateChange.match(request) && !Array.isArray(answer)) return
  yield* put(setDiscountsAction(Array.isArray(answer) ? answer : []))
}

function* askForDiscounts() {
  yield* put(getDiscountsAction())
}

/** At once: the request for those of everybody may fail, or give way to a later one. */
function* replaceDiscounts() {
  yield* put(setDiscountsAction([]))
  yield* askForDiscounts()
}

export function* discountsWorkflow() {
  // An offer may have ended while the app lay open in a pocket.
  yield* watchLoad([getDiscountsAction, appStateChange], getDiscounts)
  yield* watchLatest([doLoginUserDone, doRegisterUserDone], askForDiscounts)
  yield* watchLatest([signOut, invalidateSession], replaceDiscounts)
}
