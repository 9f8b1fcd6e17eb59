import { useDispatch } from 'react-redux'
import { navigate } from '../../../platform/navigation'
import { orderRatingThumbsClicked } from '../../../state/analytics'
import { handleAddOrderRatingAsync } from '../../../state/ratings'
import type { OrderRating } from '../../../types/ratings'

/** Gives what a thumb does: the order is rated, and the next screen asks for the reasons. */
export function useRateOrder(orderId: number, onRated: () => void) {
  const dispatch = useDispatch()
  return (rating: OrderRating) => {
    dispatch(orderRatingThumbsClicked(orderId))
    dispatch(handleAddOrderRatingAsync(orderId, rating))
    onRated()
    navigate('PostRating', { orderId, rating })
  }
}
