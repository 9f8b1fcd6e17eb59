import { all, call, put, select, take } from 'typed-redux-saga'
import { apiEndpoints } from '../api/endpoints'
import { makeApiCall } from '../api/makeApiCall'
import { followScreen, getOpenRoutes } from '../platform/navigation'
import { getOrderPlace } from '../selectors/orderPlace'
import { getUser } from '../selectors/session'
import { renameBranch } from '../state/location'
import { doFetchOrders } from '../state/orders'
import { isFailure } from '../utils/failures'
import { refreshMenuOfPlace } from './location/branches'
import { findDeliveryAvailabilitySync } from './location/deliveryArea'
import { continueAfterLogin } from './session/signIn'
import { syncPreferredLocale } from './startup'
import { untilSessionEnds } from './watch'

/** What the place of the order sells, and what it is called: both in the language of now. */
function* readPlace() {
  const { branch, point } = yield* select(getOrderPlace)
  if (branch) {
    const answer = yield* makeApiCall(apiEndpoints.getBranch(branch.id))
    if (answer && !isFailure(answer)) yield* put(renameBranch(answer))
  } else if (point) {
    yield* findDeliveryAvailabilitySync(point)
  }
  yield* refreshMenuOfPlace()
}

/** The app has begun anew by itself, in the middle of an order. Start-up asks for the orders once it has the switches. */
export function* continueJourney() {
  yield* syncPreferredLocale()
  yield* all([call(readPlace), take(doFetchOrders)])
  // The language was that of a customer who was just signing in: the form is open, and waits.
  const customer = yield* select(getUser)
  if (customer && getOpenRoutes().at(-1) === 'Auth')
    yield* call(untilSessionEnds(continueAfterLogin), customer, followScreen())
}
