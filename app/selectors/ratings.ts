import type { RootState } from '../state/rootReducer'

export const getPositiveFeedbackOptions = (state: RootState) => state.feedbacks.positiveFeedbackOptions
export const getNegativeFeedbackOptions = (state: RootState) => state.feedbacks.negativeFeedbackOptions
/** The server's review of the order that was rated last; -1 or none: there is none. */
export const getOrderRatingId = (state: RootState) => state.feedbacks.orderRatingId
