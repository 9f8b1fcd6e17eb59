import { call, put, select } from 'typed-redux-saga'
import { apiEndpoints } from '../api/endpoints'
import { makeCustomerCall } from '../api/makeApiCall'
import { cancelOrder, tellCancelError } from '../api/orders'
import { refreshOrder } from '../api/queryClient'
import { isUserAuthenticated } from '../selectors/session'
import {
  createCustomerArrivalAsync,
  doCancelOrder,
  doFetchOrders,
  fetchFavoriteOrders,
  orderCancelDone,
  orderDriverStatusFetch,
  orderDriverStatusFetchError,
  orderDriverStatusFetchSuccess,
} from '../state/orders'
import { doListFeedbacks, handleAddOrderFeedbackAsync, handleAddOrderRatingAsync } from '../state/ratings'
import { appStateChange, doLoginUserDone } from '../state/session'
import { isFailure } from '../utils/failures'
import { handleCustomerArrival } from './arrival'
import { handleForegroundEvent } from './foreground'
import { fetchOrderOnResume, handleFetchFavoritesOrders, handleFetchOrders } from './orderList'
import { handleAddOrderFeedback, handleOrderFeedback, handleOrderRating } from './ratings'
import { untilSessionEnds, watchEvery, watchLatest, watchLoad } from './watch'

/** A second request for one of them would be refused: it is cancelled already. */
const beingCancelled = new Set<number>()

function* handleCancelOrder({ payload: orderId }: ReturnType<typeof doCancelOrder>) {
  if (beingCancelled.has(orderId)) return
  beingCancelled.add(orderId)
  try {
    yield* call(cancelOrder, orderId)
    yield* put(orderCancelDone(orderId))
  } catch {
    yield* call(tellCancelError)
  } finally {
    beingCancelled.delete(orderId)
  }
  // The open ticket would show the old status for two minutes, and after a refusal no way to try again.
  void refreshOrder(orderId)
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
  yield* watchLoad(doFetchOrders, handleOrdersFetch)
  yield* watchEvery(doCancelOrder, untilSessionEnds(handleCancelOrder))
  yield* watchLatest(appStateChange, handleForegroundEvent(fetchOrderOnResume))
  // The next question must not end the one that a slow server is still answering.
  yield* watchEvery(orderDriverStatusFetch, handleOrderDriverStatusFetch)
  yield* watchLatest(createCustomerArrivalAsync, handleCustomerArrival)
  yield* watchLatest(handleAddOrderRatingAsync, handleOrderRating)
  yield* watchLatest(handleAddOrderFeedbackAsync, handleAddOrderFeedback)
  yield* watchLatest(doListFeedbacks, handleOrderFeedback)
  yield* watchLoad([fetchFavoriteOrders, doLoginUserDone], handleFetchFavoritesOrders)
}
