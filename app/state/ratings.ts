import { createAction, createReducer } from '@reduxjs/toolkit'
import type { OrderRating, ReviewFeedbackOptions } from '../types/ratings'

export const handleAddOrderRatingAsync = createAction(
  'HANDLE_ADD_ORDER_RATING_ASYNC',
  (orderId: number, rating: OrderRating) => ({ payload: { orderId, rating } }),
)
export const setOrderRatingId = createAction<number>('SET_ORDER_RATING_ID')

export const doListFeedbacks = createAction('LIST_ORDER_FEEDBACK_OPTIONS')
export const doSetFeedbacks = createAction<ReviewFeedbackOptions>('SET_ORDER_FEEDBACK_OPTIONS')
/** `feedbackOption` holds the ids of the chosen reasons. */
export const handleAddOrderFeedbackAsync = createAction(
  'HANDLE_ADD_ORDER_FEEDBACK_ASYNC',
  (orderId: number, rating: OrderRating, feedbackOption: number[], orderRatingId: number, otherFeedback?: string) => ({
    payload: { orderId, rating, orderRatingId, feedbackOption, otherFeedback },
  }),
)

type FeedbackOption = { id: number; label: string; checked: boolean }

type Feedbacks = {
  positiveFeedbackOptions: FeedbackOption[]
  negativeFeedbackOptions: FeedbackOption[]
  /** The server's review of the last rated order; -1 or none: there is no review to add reasons to. */
  orderRatingId?: number
}

const initial: Feedbacks = { positiveFeedbackOptions: [], negativeFeedbackOptions: [], orderRatingId: -1 }

const toOptions = (labels: string[] = []): FeedbackOption[] =>
  labels.map((label, index) => ({ id: index + 1, label, checked: false }))

export const feedbacks = createReducer(initial, builder => {
  builder
    // A card that is shown anew starts without a review.
    .addCase(doSetFeedbacks, (_, { payload }) => ({
      positiveFeedbackOptions: toOptions(payload?.positiveFeedbackOptions),
      negativeFeedbackOptions: toOptions(payload?.negativeFeedbackOptions),
    }))
    .addCase(setOrderRatingId, (state, { payload }) => {
      state.orderRatingId = payload
    })
})
