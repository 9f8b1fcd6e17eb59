import { put, select, type SagaGenerator } from 'typed-redux-saga'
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
import type { PlacedOrder } from '../types/orders'

let lastAsked = 0
/** By page, which question the kept answer belongs to. */
const kept: Record<number, number> = {}

/** The newest orders, or a page of older ones. Gives nothing when the server can't be asked. */
export function* readOrders(page = 1): SagaGenerator<PlacedOrder[] | undefined> {
  const asked = ++lastAsked
  const answer = yield* makeCustomerCall(apiEndpoints.listOrders(page))
  if (!Array.isArray(answer)) return undefined
  // A payment reads beside the home screen. What was asked for earlier and comes later would bring back old states.
  if (asked > (kept[page] ?? 0)) {
    kept[page] = asked
    yield* put(doAddOrders(answer))
  }
  return answer
}

function* fetchPage() {
  const orders = yield* readOrders(yield* select(getOrdersPaginationCount))
  // After a failure the same page can be asked for again.
  if (orders) yield* put(orders.length === 0 ? updateOrderLoadedComplete() : incrementCurrentPage())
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
