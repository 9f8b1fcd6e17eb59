import { all, call, put, select, take } from 'typed-redux-saga'
import { apiEndpoints } from '../api/endpoints'
import { makeApiCall } from '../api/makeApiCall'
import { followScreen, getOpenRoutes } from '../platform/navigation'
import { getConfirmedDeliveryLocation } from '../selectors/location'
import { getConfirmedBranch, getConfirmedOrderFlow, getOrderFlow } from '../selectors/orderFlow'
import { getOrderPlace } from '../selectors/orderPlace'
import { getUser } from '../selectors/session'
import { copyConfirmedChannelData, renameBranch } from '../state/location'
import { doFetchOrders } from '../state/orders'
import type { RootState } from '../state/rootReducer'
import { isFailure } from '../utils/failures'
import { isSamePlace } from '../utils/location'
import { refreshMenuOfPlace } from './location/branches'
import { findDeliveryAvailabilitySync } from './location/deliveryArea'
import { continueAfterLogin } from './session/signIn'
import { syncPreferredLocale } from './startup'
import { untilSessionEnds } from './watch'

function isPlaceConfirmed(state: RootState) {
  const { branch, point } = getOrderPlace(state)
  const isSame = point
    ? isSamePlace(getConfirmedDeliveryLocation(state), point)
    : getConfirmedBranch(state)?.id === branch?.id
  return isSame && getConfirmedOrderFlow(state) === getOrderFlow(state)
}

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
  // The basket is priced with it already, and needn't be compared.
  if (yield* select(isPlaceConfirmed)) yield* put(copyConfirmedChannelData(yield* select(getOrderFlow)))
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
