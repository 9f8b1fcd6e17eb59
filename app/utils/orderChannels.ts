import type { OrderDeliveryMethod, OrderFlow } from '../types/orders'

/** The order channels as the app names them. */
export const ORDER_FLOW = {
  delivery: 'delivery',
  pickup: 'pickup',
  onlineDriveThru: 'online_drive_thru',
  inStoreOrder: 'in_store_order',
  curbsideOrder: 'curbside',
} as const satisfies Record<string, OrderFlow>

/** The same channels as the server names them on baskets, carts and orders. */
export const ORDER_DELIVERY_METHOD = {
  ...ORDER_FLOW,
  delivery: 'home_delivery',
} as const satisfies Record<keyof typeof ORDER_FLOW, OrderDeliveryMethod>

/** From the confirmed channel to the one now chosen. "Pickup" stands for every channel but delivery. */
export const OrderFlowChange = {
  PICKUP_TO_PICKUP: 'pickupToPickup',
  DELIVERY_TO_PICKUP: 'deliveryToPickup',
  DELIVERY_TO_DELIVERY: 'deliveryToDelivery',
  PICKUP_TO_DELIVERY: 'pickupToDelivery',
} as const
