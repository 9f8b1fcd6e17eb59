import { call, put, select } from 'typed-redux-saga'
import { apiEndpoints } from '../api/endpoints'
import { makeCustomerCall } from '../api/makeApiCall'
import { getOrderRatingId } from '../selectors/ratings'
import { isUserAuthenticated } from '../selectors/session'
import { addOrderToFeedbackOrdersList, doFetchOrders } from '../state/orders'
import {
  doSetFeedbacks,
  setOrderRatingId,
  type handleAddOrderFeedbackAsync,
  type handleAddOrderRatingAsync,
} from '../state/ratings'
import type { OrderRating } from '../types/ratings'
import { isFailure } from '../utils/failures'

/** Under which name the server takes the reasons of each thumb. */
const reasonFields: Record<OrderRating, string> = { 1: 'positive_feedback', 0: 'negative_feedback' }

/** A review that isn't there. */
const NO_REVIEW = -1

/** Reviews on their way to the server, by order. Gives the id that it made, or none. */
const underWay = new Map<number, Promise<number | undefined>>()

/** The thumb up or down. Reasons can be added to the review that it makes. */
export function* handleOrderRating({ payload: { orderId, rating } }: ReturnType<typeof handleAddOrderRatingAsync>) {
  if (!(yield* select(isUserAuthenticated))) return
  let finish: (review?: number) => void = () => undefined
  underWay.set(orderId, new Promise(resolve => (finish = resolve)))
  try {
    const answer = yield* makeCustomerCall(apiEndpoints.orderRating(orderId), { review: { rating } })
    if (!answer || isFailure(answer)) {
      // Another phone may have given it, or only the answer was lost: then nobody is asked again.
      yield* put(doFetchOrders(false))
      return
    }
    finish(answer.id)
    yield* put(setOrderRatingId(answer.id))
    yield* put(addOrderToFeedbackOrdersList(orderId))
  } finally {
    finish()
    underWay.delete(orderId)
  }
}

export function* handleAddOrderFeedback({ payload }: ReturnType<typeof handleAddOrderFeedbackAsync>) {
  const { orderId, rating, orderRatingId, feedbackOption, otherFeedback } = payload
  // The customer may be quicker than the answer to the thumb.
  const reviewId = orderRatingId === NO_REVIEW ? yield* call(async () => underWay.get(orderId)) : orderRatingId
  if (!reviewId || !(yield* select(isUserAuthenticated))) return
  const review = {
    [reasonFields[rating]]: feedbackOption,
    ...(otherFeedback && { other_feedback: otherFeedback }),
  }
  yield* makeCustomerCall(apiEndpoints.postOrderFeedback(orderId, reviewId), { review })
}

/** Loads the reasons for the card that has just appeared. */
export function* handleOrderFeedback() {
  if (!(yield* select(isUserAuthenticated))) return
  // The review of an earlier card goes now, so that one made during the request can stay.
  yield* put(setOrderRatingId(NO_REVIEW))
  const answer = yield* makeCustomerCall(apiEndpoints.orderFeedback())
  const review = yield* select(getOrderRatingId)
  const hasReasons = answer && !isFailure(answer)
  yield* put(doSetFeedbacks(hasReasons ? answer : { positiveFeedbackOptions: [], negativeFeedbackOptions: [] }))
  if (review !== undefined && review !== NO_REVIEW) yield* put(setOrderRatingId(review))
}
