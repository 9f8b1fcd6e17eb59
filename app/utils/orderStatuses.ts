import type { TextKey } from '../i18n/translate'
import type { ChannelParts, ChannelStatus, OrderStatus, PlacedOrder } from '../types/orders'
import { ORDER_CHANNELS } from './orderChannels'

// What the server's words mean, once for all designs: a new word needs a row here, and every screen draws what the row
// says. A word that is newer than the app has no row. Then the order reads as one of which nothing more is known.

/** Where an order as a whole stands. */
export type OrderStage =
  /** Nobody knows yet whether it is paid. */
  | 'paying'
  | 'paid'
  /** The branch has been told, but hasn't said yes. */
  | 'submitted'
  /** From here on its channel's word counts. */
  | 'accepted'
  | 'cancelled'
  | 'refunded'
  | 'unpaid'
  | 'failed'

type OrderWord = {
  stage: OrderStage
  /** The customer is just paying: the order stands on the home screen, and not in the history yet. */
  isNew?: true
  /** Of an order that nobody gets. */
  ending?: {
    /** On its card on the home screen. */
    card: TextKey
    history: TextKey
    /** The customer may not know yet: the home screen tells it until there is a newer order. */
    isNews?: true
  }
}

const orderWords: Record<OrderStatus, OrderWord> = {
  Added: { stage: 'paying' },
  Received: { stage: 'paying' },
  Pending: { stage: 'paying' },
  Processing: { stage: 'paying', isNew: true },
  Unsubmitted: { stage: 'paid' },
  'Submitted to POS': { stage: 'submitted' },
  Accepted: { stage: 'accepted' },
  Cancelled: {
    stage: 'cancelled',
    ending: { card: 'orderFloater.orderCancelled', history: 'orderHistoryScreen.cancelled' },
  },
  'Payment Refunded': {
    stage: 'refunded',
    ending: { card: 'orderFloater.orderRefunded', history: 'orderHistoryScreen.cancelled' },
  },
  'Payment Failed': {
    stage: 'unpaid',
    ending: { card: 'orderFloater.paymentFailed', history: 'orderHistoryScreen.paymentFailed', isNews: true },
  },
  // The customer left the payment.
  'Payment Abandoned': {
    stage: 'unpaid',
    ending: { card: 'orderFloater.paymentFailed', history: 'orderHistoryScreen.paymentAbandoned' },
  },
  // The time for the payment ran out.
  Expired: {
    stage: 'unpaid',
    ending: { card: 'orderFloater.orderFailed', history: 'orderHistoryScreen.paymentAbandoned' },
  },
  Failed: {
    stage: 'failed',
    ending: { card: 'orderFloater.orderFailed', history: 'orderHistoryScreen.deliveryFailed', isNews: true },
  },
}

/** How far the branch has come with an order. No channel has all of these steps. */
export type OrderStep =
  /** The branch has said nothing yet. */
  | 'placed'
  | 'pending'
  /** The customer is at the branch. */
  | 'awaited'
  | 'packing'
  | 'ready'
  /** Somebody carries it to the customer. */
  | 'onItsWay'
  | 'received'
  | 'rejected'
  | 'failed'

type StepWord = {
  step: OrderStep
  /** What a ticket calls it, for every channel but delivery. Without one it tells the pickup time. */
  headline?: TextKey
}

const received: StepWord = { step: 'received', headline: 'orderScreen.pickupStatus.completed' }
const failed: StepWord = { step: 'failed', headline: 'orderScreen.pickupStatus.failed' }
const onItsWay: StepWord = { step: 'onItsWay' }

const stepWords: Record<ChannelStatus | 'Out for delivery', StepWord> = {
  placed: { step: 'placed' },
  pending: { step: 'pending' },
  customer_arrived: { step: 'awaited', headline: 'orderScreen.pickupStatus.packing' },
  collecting: { step: 'packing', headline: 'orderScreen.pickupStatus.collecting' },
  scanned: { step: 'packing', headline: 'orderScreen.pickupStatus.collecting' },
  prepared: { step: 'ready', headline: 'orderScreen.pickupStatus.prepared' },
  out_for_delivery: onItsWay,
  // The server also writes it this way.
  'Out for delivery': onItsWay,
  delivered: received,
  collected: { step: 'received', headline: 'orderScreen.pickupStatus.collected' },
  served: { step: 'received', headline: 'orderScreen.pickupStatus.served' },
  picked_up: received,
  completed: received,
  uncollected: failed,
  rejected: { step: 'rejected', headline: 'orderScreen.pickupStatus.rejected' },
  failed,
}

/** Nothing for a word that no row explains. */
const explain = <Meaning>(table: Readonly<Record<string, Meaning>>, word: string | null | undefined) =>
  word ? table[word] : undefined

type Status = Pick<PlacedOrder, 'status'>
const channels = Object.values(ORDER_CHANNELS)

export const getOrderStage = ({ status }: Status) => explain(orderWords, status)?.stage

export const isOrderNew = ({ status }: Status) => !!explain(orderWords, status)?.isNew

export const getEnding = ({ status }: Status) => explain(orderWords, status)?.ending

const getStepWord = (order: ChannelParts) =>
  explain(stepWords, channels.map(({ part }) => order[part]).find(part => part)?.status)

export const getOrderStep = (order: ChannelParts): OrderStep => getStepWord(order)?.step ?? 'placed'

export const getStepHeadline = (order: ChannelParts) => getStepWord(order)?.headline
