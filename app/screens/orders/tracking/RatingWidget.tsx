import { LinearGradient } from 'expo-linear-gradient'
import { useDispatch } from 'react-redux'
import { useColors } from '../../../contexts/colors'
import { navigate } from '../../../platform/navigation'
import { orderRatingThumbsClicked } from '../../../state/analytics'
import { handleAddOrderRatingAsync } from '../../../state/ratings'
import type { OrderRating } from '../../../types/orders'
import { RatingDetails } from '../rating/RatingDetails'

/** Asks once; the reasons are asked on the next screen. */
export function RatingWidget({ orderId, onRated }: { orderId: number; onRated: () => void }) {
  const dispatch = useDispatch()
  const { burntOrange, deepRed, maroonGradient } = useColors()
  const rate = (rating: OrderRating) => {
    dispatch(orderRatingThumbsClicked(orderId))
    dispatch(handleAddOrderRatingAsync(orderId, rating))
    onRated()
    navigate('PostRating', { orderId, rating })
  }
  return (
    <LinearGradient
      colors={[burntOrange, deepRed, maroonGradient]}
      locations={[0.1, 0.76, 1]}
      start={{ x: 0, y: 0 }}
      end={{ x: 1, y: 1 }}
      style={{ borderRadius: 6 }}
    >
      <RatingDetails onPress={rate} />
    </LinearGradient>
  )
}
