import type { TextKey } from '../i18n/translate'
import type { PlacedOrder } from '../types/orders'
import { getPaymentWord, isOrderUnpaid } from './orders'

type Table<Entry> = Readonly<Record<string, Entry>>

export type OrderStatusDescription = {
  /** The step of the progress bar. */
  id: number
  /** A short headline. */
  statusName?: TextKey
  statusDescription: TextKey
  /** A longer note. */
  paymentProcessingDescription?: TextKey
}

const verifyingPayment = {
  id: 1,
  statusDescription: 'orderScreen.orderStatus.paymentProcessing',
  paymentProcessingDescription: 'orderScreen.paymentProcessingDescription',
} as const

const preparingFood = { id: 3, statusDescription: 'orderScreen.orderStatus.driverCollecting' } as const

/** Of a delivery. Steps 1 to 5 are those of the progress bar, 6 is a failure. */
export const ORDER_STATUS_DESCRIPTIONS: Table<OrderStatusDescription> & { placed: OrderStatusDescription } = {
  placed: { id: 1, statusDescription: 'orderScreen.orderStatus.processing' },
  Processing: verifyingPayment,
  pending: { id: 2, statusDescription: 'orderScreen.orderStatus.preparing' },
  collecting: preparingFood,
  prepared: preparingFood,
  scanned: preparingFood,
  out_for_delivery: { id: 4, statusDescription: 'orderScreen.orderStatus.outForDelivery' },
  delivered: { id: 5, statusDescription: 'orderScreen.orderStatus.delivered' },
  failed: { id: 6, statusDescription: 'orderScreen.orderStatus.failed' },
  'Payment Failed': { id: 6, statusDescription: 'orderScreen.orderStatus.paymentFailed' },
}

/** Not every word has an entry: the word of the delivery counts first, then that of the whole order. */
export const getOrderStatusDescription = (deliveryStatus: string | undefined, orderStatus: string) =>
  ORDER_STATUS_DESCRIPTIONS[deliveryStatus ?? ''] ??
  ORDER_STATUS_DESCRIPTIONS[orderStatus] ??
  ORDER_STATUS_DESCRIPTIONS.placed

/** What a delivery says of itself. One that wasn't paid or was refused never reads as on its way. */
export function describeDelivery(order: Pick<PlacedOrder, 'status' | 'delivery'>) {
  const step = order.delivery?.status
  const isUnpaid = isOrderUnpaid(order)
  const hasFailed = isUnpaid || order.status === 'Failed' || step === 'failed' || step === 'rejected'
  const word = isUnpaid ? 'Payment Failed' : hasFailed ? 'failed' : step
  return { ...getOrderStatusDescription(word, getPaymentWord(order)), isUnpaid, hasFailed }
}

/** The progress step of every channel but delivery. */
const PICKUP_STATUS_DESCRIPTION: Table<{ id: number }> = {
  pending: { id: 1 },
  placed: { id: 1 },
  customer_arrived: { id: 2 },
  collecting: { id: 3 },
  prepared: { id: 3 },
  rejected: { id: 3 },
  failed: { id: 3 },
  out_for_delivery: { id: 3 },
  uncollected: { id: 3 },
  collected: { id: 4 },
  delivered: { id: 4 },
  completed: { id: 5 },
  picked_up: { id: 5 },
  served: { id: 5 },
}

/** The first until the branch has said something; none for a word that isn't known. */
export const getPickupStep = (status: string | undefined) => (status ? PICKUP_STATUS_DESCRIPTION[status]?.id : 1)

const paymentVerified = {
  id: 1,
  statusDescription: 'orderScreen.orderStatus.processing',
  paymentProcessingDescription: 'orderScreen.pickupCustomerArrivalFlow.processingDescription',
} as const

/** By the word of the whole order, for every channel but delivery. */
export const PICKUP_ORDER_STATUS_DESCRIPTIONS: Table<OrderStatusDescription> = {
  Processing: verifyingPayment,
  'Submitted to POS': paymentVerified,
  Unsubmitted: paymentVerified,
  'Payment Failed': {
    id: 1,
    statusName: 'orderScreen.orderStatus.paymentFailedStatus',
    statusDescription: 'orderScreen.orderStatus.paymentFailed',
  },
  Failed: { id: 1, statusDescription: 'orderScreen.pickupStatus.failed' },
}

/** The headline, by the word of the channel. */
export const ORDER_PICKUP_STATUS_DESCRIPTIONS: Table<TextKey> = {
  pending: 'orderScreen.orderStatus.preparing',
  collecting: 'orderScreen.pickupStatus.collecting',
  prepared: 'orderScreen.pickupStatus.prepared',
  completed: 'orderScreen.pickupStatus.completed',
  delivered: 'orderScreen.pickupStatus.completed',
  collected: 'orderScreen.pickupStatus.collected',
  served: 'orderScreen.pickupStatus.served',
  picked_up: 'orderScreen.pickupStatus.completed',
  rejected: 'orderScreen.pickupStatus.rejected',
  failed: 'orderScreen.pickupStatus.failed',
  uncollected: 'orderScreen.pickupStatus.failed',
  customer_arrived: 'orderScreen.pickupStatus.packing',
}

/** The line under the headline; not every word has one. */
export const ORDER_PICKUP_STATUS_DETAILS: Table<TextKey> = {
  collecting: 'orderScreen.pickupCustomerArrivalFlow.pickupStatusDetail.collecting',
  prepared: 'orderScreen.pickupCustomerArrivalFlow.pickupStatusDetail.collecting',
  completed: 'orderScreen.pickupCustomerArrivalFlow.pickupStatusDetail.collected',
  delivered: 'orderScreen.pickupCustomerArrivalFlow.pickupStatusDetail.collected',
  collected: 'orderScreen.pickupCustomerArrivalFlow.pickupStatusDetail.collected',
  served: 'orderScreen.pickupCustomerArrivalFlow.pickupStatusDetail.collected',
  picked_up: 'orderScreen.pickupCustomerArrivalFlow.pickupStatusDetail.collected',
  customer_arrived: 'orderScreen.pickupCustomerArrivalFlow.pickupStatusDetail.packing',
}

/** Whether an order is being placed. */
export const ORDER_STATE = { PROCESSING: 'PROCESSING', COMPLETED: 'COMPLETED' } as const

/** How long an order stays among the current ones on the home screen. */
export const SHOW_CURRENT_ORDERS_CAROUSEL_TIME_HOURS = 24
