import type { ComponentType } from 'react'
import type { TextKey, Translator } from '../../../i18n/translate'
import { FloaterIcons } from '../../../icons/orderStages'
import type { PlacedOrder } from '../../../types/orders'
import { getBranchText } from '../../../utils/branches'
import { isAwaitingKitchen } from '../../../utils/orders'
import { getPickupTime } from '../../../utils/pickupTimes'

/** What a card says of an order beside its number. */
export type FloaterProps = {
  /** When it can be picked up. */
  ept?: string
  status?: string
  branchText?: string
  Icon?: ComponentType
  iconText?: string
}

type State = {
  status?: TextKey
  /** Thanks for a review that was given, else asks for one. */
  icon: keyof typeof FloaterIcons | 'Review'
  iconText: TextKey
  hasEpt?: boolean
  hasBranch?: boolean
}
type States = Readonly<Record<string, State | undefined>>

const verifying: State = {
  status: 'orderFloater.verifyingPayment',
  icon: 'PaymentProcessing',
  iconText: 'orderFloater.processing',
}
const confirming: State = {
  status: 'orderDetail.heading.confirming',
  icon: 'PaymentProcessing',
  iconText: 'orderDetail.text.review',
}
const failed: State = { status: 'orderFloater.orderFailed', icon: 'Failed', iconText: 'orderFloater.failed' }
const unpaid: State = { ...failed, status: 'orderFloater.paymentFailed' }

/** Whatever these say, the order's channel no longer matters. */
const orderStates: States = {
  Added: verifying,
  Received: verifying,
  Pending: verifying,
  Processing: verifying,
  Unsubmitted: verifying,
  Cancelled: { status: 'orderFloater.orderCancelled', icon: 'Failed', iconText: 'orderFloater.cancelled' },
  Expired: failed,
  Failed: failed,
  'Payment Failed': unpaid,
  'Payment Abandoned': unpaid,
  'Payment Refunded': { status: 'orderFloater.orderRefunded', icon: 'Refund', iconText: 'orderFloater.refunded' },
}

const placed: State = { icon: 'Placed', iconText: 'orderFloater.placed' }
const preparing: State = { icon: 'Preparing', iconText: 'orderFloater.preparing' }
const packing: State = { icon: 'Packing', iconText: 'orderFloater.packing' }
const delivered: State = { status: 'orderFloater.orderServed', icon: 'Review', iconText: 'orderFloater.delivered' }
const served: State = { ...delivered, iconText: 'orderFloater.served' }
const atHome = { status: 'orderFloater.text.delivery' } as const

const deliveryStates: States = {
  delivered: { ...delivered, hasBranch: true },
  collecting: { ...packing, ...atHome },
  scanned: { ...packing, ...atHome },
  prepared: { ...packing, ...atHome },
  pending: { ...preparing, ...atHome },
  out_for_delivery: { ...atHome, icon: 'Delivering', iconText: 'orderFloater.delivering', hasBranch: true },
  rejected: failed,
  failed,
}

const inStoreStates: States = {
  customer_arrived: { ...preparing, hasEpt: true },
  prepared: { status: 'orderScreen.newPickupDesign.pickupReady', icon: 'Packing', iconText: 'orderFloater.ready' },
  collecting: { ...packing, hasEpt: true },
  picked_up: served,
  completed: served,
  rejected: failed,
  failed,
  uncollected: failed,
}

const pickupStates: States = { ...inStoreStates, pending: { ...preparing, hasEpt: true } }

const curbsideStates: States = {
  delivered,
  collecting: packing,
  prepared: packing,
  customer_arrived: preparing,
  pending: preparing,
  out_for_delivery: { icon: 'CurbsideDelivering', iconText: 'orderFloater.delivering' },
  rejected: failed,
  failed,
  uncollected: failed,
}

function getChannelState({ deliveryMethod, delivery, pickup, inStoreOrder, curbside }: PlacedOrder): State | undefined {
  switch (deliveryMethod) {
    case 'home_delivery':
      return deliveryStates[delivery?.status ?? ''] ?? placed
    case 'pickup':
      return { ...(pickupStates[pickup?.status ?? ''] ?? { ...placed, hasEpt: true }), hasBranch: true }
    case 'in_store_order':
      return { ...(inStoreStates[inStoreOrder?.status ?? ''] ?? { ...placed, hasEpt: true }), hasBranch: true }
    case 'curbside':
      return { ...(curbsideStates[curbside?.status ?? ''] ?? placed), hasBranch: true }
    default:
      return undefined
  }
}

function getState(order: PlacedOrder) {
  if (isAwaitingKitchen(order)) return confirming
  if (order.status === 'Accepted' || order.status === 'Submitted to POS') return getChannelState(order)
  return orderStates[order.status]
}

function getEpt({ branch, orderEpt, pickupAt, deliveryMethod }: PlacedOrder, t: Translator) {
  if (orderEpt?.orderType === 'super_bulk') return undefined
  const sayTime = (time: string) => t('orderScreen.pickupAt', { time })
  const isTimedByKitchen = !!branch?.isOrqEptActive
  if (isTimedByKitchen && orderEpt?.orderType !== 'normal') {
    const { pickupAtStart: start, pickupAtEnd: end } = orderEpt ?? {}
    return start && end
      ? sayTime(`${getPickupTime(start)} - ${getPickupTime(end)}`)
      : t('locationScreen.calculatingWaitTime')
  }
  if (pickupAt) return sayTime(getPickupTime(pickupAt))
  return isTimedByKitchen && deliveryMethod !== 'in_store_order' ? t('locationScreen.calculatingWaitTime') : undefined
}

/** Empty for an order of which nothing but its number is known. */
export function getFloaterProps(order: PlacedOrder, t: Translator): FloaterProps {
  const state = getState(order)
  if (!state) return {}
  const { status, icon, iconText, hasEpt, hasBranch } = state
  const review = order.reviewSubmitted ? 'ThankYou' : 'Rating'
  return {
    ept: hasEpt ? getEpt(order, t) : undefined,
    status: status && t(status),
    branchText: hasBranch ? getBranchText(order.branch) : undefined,
    Icon: FloaterIcons[icon === 'Review' ? review : icon],
    iconText: t(iconText),
  }
}
