export type ReviewFeedbackOptions = { positiveFeedbackOptions: string[]; negativeFeedbackOptions: string[] }

/** 1 for the thumb up, 0 for the thumb down. */
export type OrderRating = 0 | 1
