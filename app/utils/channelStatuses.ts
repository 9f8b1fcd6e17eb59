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
} as const

// The words of each channel, as the part of the order that belongs to it has them.

const anyChannel = { COLLECTING: 'collecting', PREPARED: 'prepared', REJECTED: 'rejected', FAILED: 'failed' } as const

const anyPickup = { ...anyChannel, CUSTOMER_ARRIVED: 'customer_arrived', UNCOLLECTED: 'uncollected' } as const

export const DELIVERY_STATUSES = {
  ...anyChannel,
  PENDING: 'pending',
  SCANNED: 'scanned',
  OUT_FOR_DELIVERY: 'out_for_delivery',
  DELIVERED: 'delivered',
} as const

export const PICKUP_STATUSES = {
  ...anyPickup,
  PENDING: 'pending',
  PICKED_UP: 'picked_up',
  COMPLETED: 'completed',
} as const

export const CURBSIDE_STATUSES = {
  ...anyPickup,
  PENDING: 'pending',
  OUT_FOR_DELIVERY: 'out_for_delivery',
  DELIVERED: 'delivered',
} as const

export const INSTORE_STATUSES = { ...anyPickup, PICKED_UP: 'picked_up', COMPLETED: 'completed' } as const
