import type { TextKey, Translator } from '../i18n/translate'
import type { Locale } from '../types/languages'
import type { PlacedOrder } from '../types/orders'
import { isOrderLost, isOrderVoid } from './orders'
import { getOrderStage, getOrderStep, getStepHeadline, type OrderStage, type OrderStep } from './orderStatuses'
import { calculatePickupTime } from './pickupTimes'

// What the classic tickets say of an order, and its classic cards on the home screen.

type OrderText = { text: TextKey; note?: TextKey }

const verifying: OrderText = {
  text: 'orderScreen.orderStatus.paymentProcessing',
  note: 'orderScreen.paymentProcessingDescription',
}
const processing: OrderText = {
  text: 'orderScreen.orderStatus.processing',
  note: 'orderScreen.pickupCustomerArrivalFlow.processingDescription',
}
const unpaid: OrderText = { text: 'orderScreen.orderStatus.paymentFailed' }
const refunded: OrderText = { text: 'orderFloater.orderRefunded' }

// Deliveries.

type DeliveryText = OrderText & {
  /** The place on the bar of five steps. An order that isn't being made has none. */
  place?: number
}

const preparing: DeliveryText = { place: 3, text: 'orderScreen.orderStatus.driverCollecting' }
const undelivered: DeliveryText = { text: 'orderScreen.orderStatus.failed' }

const deliveryTexts: Record<OrderStep, DeliveryText> = {
  placed: { place: 1, text: 'orderScreen.orderStatus.processing' },
  pending: { place: 2, text: 'orderScreen.orderStatus.preparing' },
  awaited: { place: 2, text: 'orderScreen.orderStatus.preparing' },
  packing: preparing,
  ready: preparing,
  onItsWay: { place: 4, text: 'orderScreen.orderStatus.outForDelivery' },
  received: { place: 5, text: 'orderScreen.orderStatus.delivered' },
  rejected: undelivered,
  failed: undelivered,
}

/** One that wasn't paid or was refused never reads as on its way. */
export function describeDelivery(order: PlacedOrder): DeliveryText & { title: TextKey; hasFailed: boolean } {
  const stage = getOrderStage(order)
  const step = getOrderStep(order)
  if (stage === 'unpaid') return { ...unpaid, title: 'orderScreen.orderStatus.paymentFailedStatus', hasFailed: true }
  if (stage === 'failed' || isOrderLost(order))
    return { ...undelivered, title: 'orderScreen.pickupStatus.failed', hasFailed: true }
  if (stage === 'refunded' && step !== 'received') return { ...refunded, title: refunded.text, hasFailed: true }
  if (stage !== 'paying') return { ...deliveryTexts[step], title: 'qrCodeDetailsScreen.orderPlaced', hasFailed: false }
  return { ...(step === 'placed' ? verifying : deliveryTexts[step]), title: verifying.text, hasFailed: false }
}

// Orders that the customer comes for.

const orderTexts: Partial<Record<OrderStage, OrderText>> = {
  paying: verifying,
  paid: processing,
  submitted: processing,
  unpaid,
  refunded,
  failed: { text: 'orderScreen.pickupStatus.failed' },
}

/** What the order as a whole has to say, while it says anything at all. */
export function getPickupOrderDescription(order: PlacedOrder) {
  const stage = getOrderStage(order)
  return stage && orderTexts[stage]
}

/** The place on the bar of four steps; beyond it all are done. */
const pickupPlaces: Record<OrderStep, number> = {
  placed: 1,
  pending: 1,
  awaited: 2,
  packing: 3,
  ready: 3,
  onItsWay: 3,
  rejected: 3,
  failed: 3,
  received: 5,
}

export const getPickupPlace = (order: PlacedOrder) => pickupPlaces[getOrderStep(order)]

/** What a ticket says of the order's state: a headline and a line below it. Either may be empty. */
type StatusText = { description: string; detail: string }

const noText: StatusText = { description: '', detail: '' }

const details: Partial<Record<OrderStep, TextKey>> = {
  awaited: 'orderScreen.pickupCustomerArrivalFlow.pickupStatusDetail.packing',
  packing: 'orderScreen.pickupCustomerArrivalFlow.pickupStatusDetail.collecting',
  ready: 'orderScreen.pickupCustomerArrivalFlow.pickupStatusDetail.collecting',
  received: 'orderScreen.pickupCustomerArrivalFlow.pickupStatusDetail.collected',
}

function describeStep(order: PlacedOrder, t: Translator): StatusText {
  const headline = getStepHeadline(order)
  const detail = details[getOrderStep(order)]
  return { description: headline ? t(headline) : '', detail: detail ? t(detail) : '' }
}

const ends: OrderStep[] = ['received', 'rejected', 'failed']
const toldAtCounter: OrderStep[] = ['packing', 'ready', ...ends]

/** At every other step the ticket tells the pickup time instead. */
export const getPickupStatusText = (order: PlacedOrder, t: Translator) =>
  (order.curbside ? ends : toldAtCounter).includes(getOrderStep(order)) ? describeStep(order, t) : noText

export const getPickupTimeText = (order: PlacedOrder, t: Translator, locale: Locale) =>
  getPickupStatusText(order, t).description || calculatePickupTime(t, order, locale)

/** For the tickets of customers who say when they have arrived. There is always something to say. */
export function getPickupArrivalFlowStatusText(order: PlacedOrder, t: Translator): StatusText {
  const status = getPickupOrderDescription(order)
  // A branch that has refused the order says so itself. Otherwise it may have stopped in the middle.
  const isStopped = isOrderVoid(order) && !isOrderLost(order)
  const step = getPickupStatusText(order, t)
  if (step.description && !isStopped) return step
  const isAwaited = getOrderStep(order) === 'awaited' && !isStopped
  if (isAwaited && order.pickup) return describeStep(order, t)

  if (status) return { description: t(status.text), detail: status.note ? t(status.note) : '' }
  return isAwaited ? describeStep(order, t) : { description: t(processing.text), detail: '' }
}
