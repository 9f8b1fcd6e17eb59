import { put, select } from 'typed-redux-saga'
import { getIsGroupOrderActive } from '../../api/cachedCarts'
import { apiEndpoints } from '../../api/endpoints'
import { makeCustomerCall } from '../../api/makeApiCall'
import { QUERY_KEYS, queryClient } from '../../api/queryClient'
import { navigate } from '../../platform/navigation'
import { settings } from '../../platform/settings'
import { getSessionId } from '../../selectors/checkout'
import { getCheckoutParams, getOrderParams } from '../../selectors/orderRequests'
import { isUserAuthenticated } from '../../selectors/session'
import { clearError, saveError } from '../../state/errors'
import { asyncOrder, doCreateOrderDone, doCreateOrderStart, doFetchOrders } from '../../state/orders'
import { updateDeviceToken } from '../../state/session'
import { isFailure, processError } from '../../utils/failures'
import { findPlacedOrder } from '../../utils/orders'
import { recheckBasket } from '../basketPrice'
import { setErrorAndAbort } from './failures'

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
  const order = yield* select(getOrderParams)
  return isGroupOrder
    ? yield* makeCustomerCall(apiEndpoints.groupOrder, { groupOrder: order })
    : yield* makeCustomerCall(apiEndpoints.order, { order })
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
  const placed = findPlacedOrder(answer)
  if (placed) {
    yield* put(doCreateOrderDone(placed))
    yield* put(asyncOrder(placed))
    if (settings.USE_ASYNC_STATE_MANAGEMENT_FOR_NOTIFICATIONS) {
      void queryClient.invalidateQueries({ queryKey: [QUERY_KEYS.FETCH_ORDERS] })
    }
    return
  }
  if (answer !== undefined) {
    // Perhaps only the answer was lost: then the home screen shows the order before it is placed again.
    yield* put(doFetchOrders(false))
    yield* recheckBasket()
    yield* put(saveError(isFailure(answer) ? answer : processError()))
  }
  yield* put(doCreateOrderDone())
}
