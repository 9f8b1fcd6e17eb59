import type { StackScreenProps } from '@react-navigation/stack'
import { useState } from 'react'
import { useSelector } from 'react-redux'
import { useLeadingPress } from '../../../hooks/useLeadingPress'
import { navigate } from '../../../platform/navigation'
import { isOrderFeedbackEnabled } from '../../../selectors/configuration'
import type { RootRoutes } from '../../../types/routes'
import { Feedback } from './Feedback'
import { FeedbackResult } from './FeedbackResult'

/** After the thumb: why, and thanks. */
export function PostRating({ route: { params } }: StackScreenProps<RootRoutes, 'PostRating'>) {
  const isAsked = useSelector(isOrderFeedbackEnabled)
  const [isSubmitted, setIsSubmitted] = useState(false)
  // The way home stands where "Submit" was: a second tap on that would skip the thanks.
  const press = useLeadingPress((step: () => void) => step())
  return isAsked && !isSubmitted ? (
    <Feedback {...params} onFeedbackSubmit={() => press(() => setIsSubmitted(true))} />
  ) : (
    <FeedbackResult rating={params.rating} onLeave={() => press(() => navigate('Home'))} />
  )
}
