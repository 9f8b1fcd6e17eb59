import { View } from 'react-native'
import type { PlacedOrder } from '../../../types/orders'
import { isOrderCancelled, isOrderRefunded } from '../../../utils/orders'
import { ActiveDeliveryTicket } from './ActiveDeliveryTicket'
import { CancelledTicket } from './CancelledTicket'
import { CompletedOrderTicket } from './CompletedOrderTicket'
import { OrderDetail } from './OrderDetail'

/** An order that is brought to the door, and its receipt. */
export function DeliveryOrder({ order }: { order: PlacedOrder }) {
  return (
    <View style={{ flex: 1 }}>
      <DeliveryRouter order={order} />
      <OrderDetail order={order} />
    </View>
  )
}

function DeliveryRouter({ order }: { order: PlacedOrder }) {
  if (order.delivery?.status === 'delivered') return <CompletedOrderTicket order={order} />
  if (isOrderCancelled(order) || isOrderRefunded(order)) return <CancelledTicket order={order} />
  return <ActiveDeliveryTicket order={order} />
}
