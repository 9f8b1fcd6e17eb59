import type { ChannelStatus, OrderStatus, PlacedOrder } from '../types/orders'

const underWay: OrderStatus[] = ['Processing', 'Unsubmitted', 'Submitted to POS', 'Accepted']
const deliveryUnderWay: ChannelStatus[] = [
  'pending',
  'rejected',
  'collecting',
  'prepared',
  'scanned',
  'out_for_delivery',
]
const pickupEnded: ChannelStatus[] = [
  'completed',
  'picked_up',
  'uncollected',
  'failed',
  'collected',
  'served',
  'delivered',
]

/** Whether the customer still waits for it. */
export function isOrderPending(order: PlacedOrder) {
  if (!underWay.includes(order.status)) return false
  if (order.deliveryMethod === 'home_delivery')
    return !order.delivery?.status || deliveryUnderWay.includes(order.delivery.status)
  const part = order.pickup ?? order.onlineDriveThru ?? order.inStoreOrder ?? order.curbside
  return !part || !pickupEnded.includes(part.status)
}

/** Whether the customer has the food. Orders of the other two channels are never rated. */
export const isOrderReceived = ({ delivery, pickup, curbside }: PlacedOrder) =>
  delivery?.status === 'delivered' || pickup?.status === 'completed' || curbside?.status === 'delivered'
