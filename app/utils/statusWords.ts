import type { ChannelStatus, OrderStatus } from '../types/orders'

/** Every word for an order as a whole: its `status`. */
export const ORDER_STATUSES = {
  ADDED: 'Added',
  RECEIVED: 'Received',
  PENDING: 'Pending',
  PROCESSING: 'Processing',
  UNSUBMITTED: 'Unsubmitted',
  SUBMITTED: 'Submitted to POS',
  ACCEPTED: 'Accepted',
  CANCELLED: 'Cancelled',
  EXPIRED: 'Expired',
  FAILED: 'Failed',
  PAYMENT_FAILED: 'Payment Failed',
  PAYMENT_ABANDONED: 'Payment Abandoned',
  PAYMENT_REFUNDED: 'Payment Refunded',
} as const satisfies Record<string, OrderStatus>

/** Those of them that most screens tell apart. */
export const CURRENT_ORDER_STATUS = {
  UNSUMBITTED: 'Unsubmitted',
  ACCEPTED: 'Accepted',
  PROCESSING: 'Processing',
  FAILED: 'Failed',
  PAYMENT_FAILED: 'Payment Failed',
  PAYMENT_ABANDONED: 'Payment Abandoned',
  PAYMENT_REFUNDED: 'Payment Refunded',
  CANCELLED: 'Cancelled',
  SUBMITTED: 'Submitted to POS',
} as const satisfies Record<string, OrderStatus>

// The words below are those of the part that belongs to the order's channel: `order.delivery.status` and so on.

const anyChannel = { COLLECTING: 'collecting', PREPARED: 'prepared', REJECTED: 'rejected', FAILED: 'failed' } as const

const anyPickup = { ...anyChannel, CUSTOMER_ARRIVED: 'customer_arrived', UNCOLLECTED: 'uncollected' } as const

export const DELIVERY_STATUSES = {
  ...anyChannel,
  PENDING: 'pending',
  SCANNED: 'scanned',
  OUT_FOR_DELIVERY: 'out_for_delivery',
  DELIVERED: 'delivered',
} as const satisfies Record<string, ChannelStatus>

export const PICKUP_STATUSES = {
  ...anyPickup,
  PENDING: 'pending',
  PICKED_UP: 'picked_up',
  COMPLETED: 'completed',
} as const satisfies Record<string, ChannelStatus>

export const CURBSIDE_STATUSES = {
  ...anyPickup,
  PENDING: 'pending',
  OUT_FOR_DELIVERY: 'out_for_delivery',
  DELIVERED: 'delivered',
} as const satisfies Record<string, ChannelStatus>

export const INSTORE_STATUSES = {
  ...anyPickup,
  PICKED_UP: 'picked_up',
  COMPLETED: 'completed',
} as const satisfies Record<string, ChannelStatus>

export const ORDER_STATUS = {
  PLACED: 'placed',
  PENDING: 'pending',
  COLLECTING: 'collecting',
  PREPARED: 'prepared',
  OUT_FOR_DELIVERY: 'out_for_delivery',
  /** The server also writes it this way. */
  OUT_FOR_DELIVERY_LABEL: 'Out for delivery',
  SCANNED: 'scanned',
  DELIVERED: 'delivered',
  FAILED: 'failed',
  /** A word of the whole order, here because the table of delivery steps knows it. */
  PAYMENT_FAILED: 'Payment Failed',
  REJECTED: 'rejected',
} as const

export const ORDER_PICKUP_STATUS = {
  PENDING: 'pending',
  PREPARED: 'prepared',
  UNCOLLECTED: 'uncollected',
  PICKED_UP: 'picked_up',
} as const satisfies Record<string, ChannelStatus>

export const ORDER_PICKUP_AND_ZOLKTHRU_AND_INSTORE_AND_CURBSIDE_STATUS = {
  REJECTED: 'rejected',
  FAILED: 'failed',
  PLACED: 'placed',
  COLLECTING: 'collecting',
  COMPLETED: 'completed',
  SERVED: 'served',
  COLLECTED: 'collected',
  CUSTOMER_ARRIVED: 'customer_arrived',
} as const satisfies Record<string, ChannelStatus>

export const ORDER_CURBSIDE_STATUS = {
  OUT_FOR_DELIVERY: 'out_for_delivery',
  DELIVERED: 'delivered',
} as const satisfies Record<string, ChannelStatus>
