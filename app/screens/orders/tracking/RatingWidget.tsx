import { WarmGradient } from '../../../components/WarmGradient'
import { RatingDetails } from '../rating/RatingDetails'
import { useRateOrder } from '../rating/useRateOrder'

export const RatingWidget = ({ orderId, onRated }: { orderId: number; onRated: () => void }) => (
  <WarmGradient isDiagonal style={{ borderRadius: 6 }}>
    <RatingDetails onPress={useRateOrder(orderId, onRated)} />
  </WarmGradient>
)
