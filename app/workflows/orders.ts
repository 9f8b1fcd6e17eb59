import { put, select } from 'typed-redux-saga'
import { apiEndpoints } from '../api/endpoints'
import { makeCustomerCall } from '../api/makeApiCall'
import { QUERY_KEYS, queryClient } from '../api/queryClient'
import { translate } from '../i18n/translate'
import { showToast } from '../platform/toasts'
import { isUserAuthenticated } from '../selectors/session'
import {
  asyncOrder,
  createCustomerArrivalAsync,
  doCancelOrder,
  doCreateOrder,
  doFetchOrders,
  fetchFavoriteOrders,
  orderCancelDone,
  orderDriverStatusFetch,
  orderDriverStatusFetchError,
  orderDriverStatusFetchSuccess,
} from '../state/orders'
import { doListFeedbacks, handleAddOrderFeedbackAsync, handleAddOrderRatingAsync } from '../state/ratings'
import { appStateChange } from '../state/session'
import { isFailure } from '../utils/failures'
import { handleCustomerArrival } from './arrival'
import { handleForegroundEvent } from './foreground'
import { handleAsyncOrder } from './payment/orderConfirmation'
import { fetchOrderOnResume, handleFetchFavoritesOrders, handleFetchOrders } from './orderList'
import { guardPayment } from './payment/failures'
import { doPlaceOrder } from './payment/placeOrder'
import { handleAddOrderFeedback, handleOrderFeedback, handleOrderRating } from './ratings'
import { watchLatest, watchLeading } from './watch'

function* handleCancelOrder({ payload: orderId }: ReturnType<typeof doCancelOrder>) {
  const answer = yield* makeCustomerCall(apiEndpoints.deleteOrder(orderId))
  if (answer === '') {
    yield* put(orderCancelDone(orderId))
    // The open ticket would show the old status for two minutes.
    void queryClient.invalidateQueries({ queryKey: [QUERY_KEYS.FETCH_ORDER, orderId] })
    yield* put(doFetchOrders(false))
  } else if (isFailure(answer)) {
    showToast({ type: 'warning', text: translate('orderScreen.orderStatus.cancelError') })
  }
}

function* handleOrderDriverStatusFetch({ payload: orderNumber }: ReturnType<typeof orderDriverStatusFetch>) {
  const isSignedIn = !!(yield* select(isUserAuthenticated))
  const answer = isSignedIn ? yield* makeCustomerCall(apiEndpoints.getDriverStatus(orderNumber)) : undefined
  if (answer && !isFailure(answer)) yield* put(orderDriverStatusFetchSuccess(orderNumber, answer))
  else yield* put(orderDriverStatusFetchError(answer?.error ?? answer?.errors))
}

function* handleOrdersFetch({ payload: isNextPage }: ReturnType<typeof doFetchOrders>) {
  yield* handleFetchOrders(isNextPage)
}

export function* orderWorkflow() {
  yield* watchLatest(doFetchOrders, handleOrdersFetch)
  // Never the latest: an order that is on its way can't be taken back, and a second one would be paid, too.
  yield* watchLeading(doCreateOrder, guardPayment(doPlaceOrder))
  yield* watchLatest(doCancelOrder, handleCancelOrder)
  yield* watchLatest(appStateChange, handleForegroundEvent(fetchOrderOnResume))
  yield* watchLatest(orderDriverStatusFetch, handleOrderDriverStatusFetch)
  yield* watchLatest(asyncOrder, guardPayment(handleAsyncOrder))
  yield* watchLatest(createCustomerArrivalAsync, handleCustomerArrival)
  yield* watchLatest(handleAddOrderRatingAsync, handleOrderRating)
  yield* watchLatest(handleAddOrderFeedbackAsync, handleAddOrderFeedback)
  yield* watchLatest(doListFeedbacks, handleOrderFeedback)
  yield* watchLatest(fetchFavoriteOrders, handleFetchFavoritesOrders)
}
