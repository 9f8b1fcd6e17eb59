import type { ComponentType } from 'react'
import type { HistoryStep, OrderDeliveryMethod, PlacedOrder } from '../../../types/orders'
import { OrderContent } from './OrderContent'
import type { OrderProps } from './orderProps'
import { TrackingCurbside } from './TrackingCurbside'
import { TrackingDelivery } from './TrackingDelivery'
import { TrackingInStore } from './TrackingInStore'
import { TrackingPickup } from './TrackingPickup'

export type TrackingProps = OrderProps & {
  order: PlacedOrder
  statusHistory: HistoryStep[]
  /** Asks for the order again, and draws it again whatever comes. */
  refetch: () => void
  /** The latest news are shown. */
  isExpanded: boolean
}

const views: Record<OrderDeliveryMethod, ComponentType<TrackingProps> | undefined> = {
  pickup: TrackingPickup,
  home_delivery: TrackingDelivery,
  curbside: TrackingCurbside,
  in_store_order: TrackingInStore,
  online_drive_thru: undefined,
}

/** An order on its way, as its channel tells it. */
export function StatusTrackingRouter(props: TrackingProps) {
  const { order, failedSalesStatus } = props
  if (failedSalesStatus) return <OrderContent order={order} {...failedSalesStatus} />
  const View = views[order.deliveryMethod]
  return View && <View {...props} />
}
