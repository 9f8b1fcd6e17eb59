import { put, select } from 'typed-redux-saga'
import { apiEndpoints } from '../../api/endpoints'
import { makeCustomerCall } from '../../api/makeApiCall'
import { navigate } from '../../platform/navigation'
import { getMerchantTransactionId, getSessionId } from '../../selectors/checkout'
import { getCountry } from '../../selectors/countries'
import { getCheckoutParams, getDraftOrderParams } from '../../selectors/orderRequests'
import { getDraftOrder } from '../../selectors/orders'
import { isUserAuthenticated } from '../../selectors/session'
import { analyticsPaymentFailed } from '../../state/analytics'
import { set3dsData } from '../../state/checkout'
import { clearError, saveError } from '../../state/errors'
import { syncServerSideGroupOrder } from '../../state/groupOrders'
import { clearDeliveryLocation } from '../../state/location'
import { doCreateOrderDone, doCreateOrderStart, doFetchOrders, setDraftOrder } from '../../state/orders'
import { updateDeviceToken } from '../../state/session'
import type { PaymentBrand } from '../../types/checkout'
import type { ApiError } from '../../types/failures'
import type { PlacedOrder } from '../../types/orders'
import { isFailure, processError } from '../../utils/failures'
import { findPlacedOrder } from '../../utils/orders'
import { recheckBasket } from '../basketPrice'
import { navigateAfterOrder } from './orderConfirmation'
import { setErrorAndAbort } from './failures'

// Where the payment runs outside the app, its order comes first: the server holds it as a draft until the money is there.
// So nobody pays for nothing.

/** Keeps the answer until it is paid. A refusal ends the checkout; the customer reads why. */
function* storeDraftOrder(answer: PlacedOrder | ApiError | undefined) {
  const order = findPlacedOrder(answer)
  yield* put(setDraftOrder(order))
  if (!order) {
    yield* put(saveError(isFailure(answer) ? answer : processError()))
    yield* put(doCreateOrderDone())
  }
  yield* put(syncServerSideGroupOrder())
  return order !== undefined
}

/** Nobody signed in, nothing in the basket or no session: an older draft must not be taken for this payment's. */
function* refuseDraftOrder() {
  yield* put(setDraftOrder(undefined))
  yield* setErrorAndAbort()
  return false
}

function* validateDraftOrderInfo() {
  if (!(yield* select(isUserAuthenticated))) {
    navigate('Auth', { screen: 'Login' })
    return false
  }
  const hasSession = !!(yield* select(getSessionId)) && !!(yield* select(getMerchantTransactionId))
  return hasSession && !!(yield* select(getCheckoutParams))
}

/** Gives whether there is now an order to pay for. */
export function* placeDraftOrder() {
  if (!(yield* validateDraftOrderInfo())) return yield* refuseDraftOrder()
  const order = yield* select(getDraftOrderParams)
  return yield* storeDraftOrder(yield* makeCustomerCall(apiEndpoints.order, { order }))
}

/** The same for payments in the phone's modules. `failure` names the road to the statistics. */
export function* handlePlacedDraftOrder(failure: string) {
  if (yield* placeDraftOrder()) return true
  yield* recheckBasket()
  yield* put(analyticsPaymentFailed({ name: failure }))
  return false
}

/** The payment has succeeded: its order becomes one of the customer's, and shows. */
export function* completePaidOrder() {
  const order = yield* select(getDraftOrder)
  navigate('Payment')
  yield* put(doCreateOrderStart())
  yield* put(clearError())
  yield* put(updateDeviceToken())
  if (order) {
    yield* put(doCreateOrderDone(order))
    yield* navigateAfterOrder(order)
    yield* put(clearDeliveryLocation())
  } else {
    yield* recheckBasket()
    yield* put(saveError({ errors: ['An error occurred processing the payment'] }))
    yield* put(doCreateOrderDone())
  }
  yield* put(setDraftOrder(undefined))
}

type CombinedPayment = {
  /** For a card, for the security code of a stored one, or for what the phone's wallet gave. */
  token?: string
  amount: number | undefined
  savePaymentMethod: boolean
  paymentGateway: 'checkoutcom'
  paymentBrand: PaymentBrand
  /** Of a stored card. */
  paymentToken?: string
}

/** The order and its payment in one request. */
export function* requestPaidOrder(payment_session: CombinedPayment) {
  const body = { order: yield* select(getCheckoutParams), payment_session, country: yield* select(getCountry) }
  const answer = yield* makeCustomerCall(apiEndpoints.createOrder(), body)
  // Perhaps only the answer was lost: then the home screen shows the order before it is paid again.
  if (isFailure(answer)) yield* put(doFetchOrders(false))
  return answer
}

/** Pays with a card. Without an address of the bank's page the card has been charged. */
export function* placeCombinedSessionOrder(payment: CombinedPayment) {
  if (!(yield* select(getCheckoutParams))) return yield* refuseDraftOrder()
  const answer = yield* requestPaidOrder(payment)
  if (!(yield* storeDraftOrder(answer))) return
  if (answer && 'redirectLink' in answer && answer.redirectLink) {
    yield* put(set3dsData('', answer.redirectLink))
    navigate('ThreeDSecure')
  } else {
    yield* completePaidOrder()
  }
}
