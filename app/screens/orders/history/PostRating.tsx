import type { StackScreenProps } from '@react-navigation/stack'
import { useState } from 'react'
import { useSelector } from 'react-redux'
import { isOrderFeedbackEnabled } from '../../../selectors/configuration'
import type { RootRoutes } from '../../../types/routes'
import { Feedback } from './Feedback'
import { FeedbackResult } from './FeedbackResult'

/** After the thumb: why, and thanks. */
export function PostRating({ route: { params } }: StackScreenProps<RootRoutes, 'PostRating'>) {
  const isAsked = useSelector(isOrderFeedbackEnabled)
  const [isSubmitted, setIsSubmitted] = useState(false)
  return isAsked && !isSubmitted ? (
    <Feedback {...params} onFeedbackSubmit={() => setIsSubmitted(true)} />
  ) : (
    <FeedbackResult rating={params.rating} />
  )
}
