import { put, select } from 'typed-redux-saga'
import { getIsGroupOrderActive } from '../api/cachedCarts'
import { apiEndpoints } from '../api/endpoints'
import { makeApiCall } from '../api/makeApiCall'
import { QUERY_KEYS, queryClient } from '../api/queryClient'
import { navigate } from '../platform/navigation'
import { settings } from '../platform/settings'
import { getSessionId } from '../selectors/checkout'
import { getCheckoutParams, getOrderParams } from '../selectors/orderRequests'
import { isUserAuthenticated } from '../selectors/session'
import { clearError, saveError } from '../state/errors'
import { asyncOrder, doCreateOrderDone, doCreateOrderStart, doFetchOrders } from '../state/orders'
import { updateDeviceToken } from '../state/session'
import { isFailure, processError } from '../utils/failures'
import { recheckBasket } from './basket'
import { setErrorAndAbort } from './paymentFailures'

function* validateOrderInfo() {
  if (!(yield* select(isUserAuthenticated))) {
    navigate('Auth', { screen: 'Login' })
    return false
  }
  // Closes the bank's page.
  navigate('Payment')
  return !!(yield* select(getCheckoutParams)) && !!(yield* select(getSessionId))
}

function* requestOrder(isGroupOrder: boolean) {
  const headers = { 'TARVEN-Auth-Token': yield* select(isUserAuthenticated) }
  const order = yield* select(getOrderParams)
  return isGroupOrder
    ? yield* makeApiCall(apiEndpoints.groupOrder, { groupOrder: order }, { headers })
    : yield* makeApiCall(apiEndpoints.order, { order }, { headers })
}

/** Places the order of a bank card, once the bank has agreed. */
export function* doPlaceOrder() {
  // First of all: while the order is placed, the list of carts can change.
  const isGroupOrder = getIsGroupOrderActive()
  if (!(yield* validateOrderInfo())) {
    yield* setErrorAndAbort()
    return
  }
  yield* put(updateDeviceToken())
  yield* put(doCreateOrderStart())
  yield* put(clearError())

  const answer = yield* requestOrder(isGroupOrder)
  if (answer && !isFailure(answer)) {
    yield* put(doCreateOrderDone(answer))
    yield* put(asyncOrder(answer))
    if (settings.USE_ASYNC_STATE_MANAGEMENT_FOR_NOTIFICATIONS) {
      void queryClient.invalidateQueries({ queryKey: [QUERY_KEYS.FETCH_ORDERS] })
    }
    return
  }
  if (answer !== undefined) {
    // Perhaps only the answer was lost: then the home screen shows the order before it is placed again.
    yield* put(doFetchOrders(false))
    yield* recheckBasket()
    yield* put(saveError(answer || processError()))
  }
  yield* put(doCreateOrderDone())
}
