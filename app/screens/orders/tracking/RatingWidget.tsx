import { useDispatch } from 'react-redux'
import { WarmGradient } from '../../../components/WarmGradient'
import { navigate } from '../../../platform/navigation'
import { orderRatingThumbsClicked } from '../../../state/analytics'
import { handleAddOrderRatingAsync } from '../../../state/ratings'
import type { OrderRating } from '../../../types/orders'
import { RatingDetails } from '../rating/RatingDetails'

/** Asks once; the reasons are asked on the next screen. */
export function RatingWidget({ orderId, onRated }: { orderId: number; onRated: () => void }) {
  const dispatch = useDispatch()
  const rate = (rating: OrderRating) => {
    dispatch(orderRatingThumbsClicked(orderId))
    dispatch(handleAddOrderRatingAsync(orderId, rating))
    onRated()
    navigate('PostRating', { orderId, rating })
  }
  return (
    <WarmGradient isDiagonal style={{ borderRadius: 6 }}>
      <RatingDetails onPress={rate} />
    </WarmGradient>
  )
}
