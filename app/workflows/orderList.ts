import { put, select } from 'typed-redux-saga'
import { apiEndpoints } from '../api/endpoints'
import { makeCustomerCall } from '../api/makeApiCall'
import { getIsOrdersLoadComplete, getOrdersPaginationCount, hasAnyFavoriteOrders } from '../selectors/orders'
import { isUserAuthenticated } from '../selectors/session'
import {
  doAddOrders,
  doFetchOrders,
  doSetFavoriteOrders,
  incrementCurrentPage,
  resetCurrentPage,
  setIsLoadingMoreOrders,
  updateOrderLoadedComplete,
} from '../state/orders'

function* fetchPage() {
  const page = yield* select(getOrdersPaginationCount)
  const answer = yield* makeCustomerCall(apiEndpoints.listOrders(page))
  // After a failure the same page can be asked for again.
  if (!Array.isArray(answer)) return
  if (answer.length === 0) {
    yield* put(updateOrderLoadedComplete())
  } else {
    yield* put(doAddOrders(answer))
    yield* put(incrementCurrentPage())
  }
}

/** Loads the newest orders, or the next page of older ones. */
export function* handleFetchOrders(isNextPage = false) {
  yield* put(setIsLoadingMoreOrders(true))
  if (!isNextPage) yield* put(resetCurrentPage())
  const isAtEnd = isNextPage && (yield* select(getIsOrdersLoadComplete))
  if (!isAtEnd && (yield* select(isUserAuthenticated))) yield* fetchPage()
  yield* put(setIsLoadingMoreOrders(false))
}

export function* fetchOrderOnResume() {
  if (yield* select(isUserAuthenticated)) yield* put(doFetchOrders(false))
}

export function* handleFetchFavoritesOrders() {
  if (!(yield* select(isUserAuthenticated))) return
  const answer = yield* makeCustomerCall(apiEndpoints.favorites())
  if (!Array.isArray(answer)) return
  // Another phone may have taken the heart off the last one.
  if (answer.length > 0 || (yield* select(hasAnyFavoriteOrders))) yield* put(doSetFavoriteOrders(answer))
}
