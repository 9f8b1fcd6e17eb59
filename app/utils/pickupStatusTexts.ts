import type { Translator } from '../i18n/translate'
import type { Locale } from '../types/countries'
import type { ChannelStatus, PlacedOrder } from '../types/orders'
import { getPaymentWord } from './orders'
import {
  ORDER_PICKUP_STATUS_DESCRIPTIONS,
  ORDER_PICKUP_STATUS_DETAILS,
  PICKUP_ORDER_STATUS_DESCRIPTIONS,
} from './orderStatuses'
import { calculatePickupTime } from './pickupTimes'

/** What a ticket says of the order's state: a headline and a line below it. Either may be empty. */
export type StatusText = { description: string; detail: string }

const noText: StatusText = { description: '', detail: '' }

/** At every other step the ticket tells the pickup time instead. */
const TOLD_STEPS: ChannelStatus[] = [
  'collecting',
  'prepared',
  'completed',
  'delivered',
  'collected',
  'picked_up',
  'served',
  'failed',
  'rejected',
]

/** The same for an order that is brought to the car. */
const TOLD_AT_CAR: ChannelStatus[] = ['delivered', 'failed', 'rejected']

function describeStep(step: ChannelStatus, t: Translator): StatusText {
  const description = ORDER_PICKUP_STATUS_DESCRIPTIONS[step]
  const detail = ORDER_PICKUP_STATUS_DETAILS[step]
  return { description: description ? t(description) : '', detail: detail ? t(detail) : '' }
}

export function getPickupStatusText(order: PlacedOrder, t: Translator) {
  const part = order.pickup ?? order.onlineDriveThru ?? order.inStoreOrder
  return part && TOLD_STEPS.includes(part.status) ? describeStep(part.status, t) : noText
}

export const getPickupTimeText = (order: PlacedOrder, t: Translator, locale: Locale) =>
  getPickupStatusText(order, t).description || calculatePickupTime(t, order.pickupAt, locale)

/** What the order as a whole has to say, while it says anything at all. */
export const getPickupOrderDescription = (order: PlacedOrder) => PICKUP_ORDER_STATUS_DESCRIPTIONS[getPaymentWord(order)]

/** For the tickets of customers who say when they have arrived. */
export function getPickupArrivalFlowStatusText(
  order: PlacedOrder,
  t: Translator,
  isCountdownOver: boolean,
  showPaymentFailure: boolean,
): StatusText {
  const step = getPickupStatusText(order, t)
  if (step.description || step.detail) return step
  if (order.pickup?.status === 'customer_arrived') return describeStep('customer_arrived', t)

  const status = getPickupOrderDescription(order)
  if (status) {
    const { statusName, statusDescription, paymentProcessingDescription: note } = status
    if (statusName && showPaymentFailure) return { description: t(statusName), detail: t(statusDescription) }
    return { description: t(statusDescription), detail: note ? t(note) : '' }
  }

  if (order.inStoreOrder?.status === 'customer_arrived' && isCountdownOver) return describeStep('customer_arrived', t)
  const atCar = order.curbside?.status
  return atCar && TOLD_AT_CAR.includes(atCar) ? describeStep(atCar, t) : noText
}
