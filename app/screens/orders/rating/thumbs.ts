import type { ComponentType } from 'react'
import type { TextKey } from '../../../i18n/translate'
import { NegativeRatingIcon, PositiveRatingIcon } from '../../../icons/ratings'
import { getNegativeFeedbackOptions, getPositiveFeedbackOptions } from '../../../selectors/ratings'
import type { OrderRating } from '../../../types/ratings'

type Thumb = {
  Icon: ComponentType
  name: TextKey
  /** What the app says to it, before the reasons. */
  answer: TextKey
  getReasons: typeof getPositiveFeedbackOptions
  thanks: TextKey
  /** Where the customer is led at the end: a word in the store, or a call to the chain's team. */
  leadsTo: 'review' | 'support'
}

export const thumbs: Record<OrderRating, Thumb> = {
  1: {
    Icon: PositiveRatingIcon,
    name: 'rating.positive',
    answer: 'feedback.happyToHearIt',
    getReasons: getPositiveFeedbackOptions,
    thanks: 'rating.postRating.positive',
    leadsTo: 'review',
  },
  0: {
    Icon: NegativeRatingIcon,
    name: 'rating.negative',
    answer: 'feedback.SorryToHearIt',
    getReasons: getNegativeFeedbackOptions,
    thanks: 'rating.postRating.negative',
    leadsTo: 'support',
  },
}
