import type { ComponentType } from 'react'
import type { TextKey, Translator } from '../../../i18n/translate'
import { FloaterIcons } from '../../../icons/orderStages'
import type { OrderDeliveryMethod, PlacedOrder } from '../../../types/orders'
import { getBranchText } from '../../../utils/branches'
import { isAwaitingKitchen } from '../../../utils/orders'
import { getEnding, getOrderStage, getOrderStep, type OrderStage, type OrderStep } from '../../../utils/orderStatuses'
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
const failed: State = { icon: 'Failed', iconText: 'orderFloater.failed' }

/** At these stages the order's channel no longer matters. At all others it says how the order is. */
const orderStates: Partial<Record<OrderStage, State>> = {
  paying: verifying,
  paid: verifying,
  cancelled: { icon: 'Failed', iconText: 'orderFloater.cancelled' },
  refunded: { icon: 'Refund', iconText: 'orderFloater.refunded' },
  unpaid: failed,
  failed,
}

type States = Record<OrderStep, State>

const placed: State = { icon: 'Placed', iconText: 'orderFloater.placed' }
const preparing: State = { icon: 'Preparing', iconText: 'orderFloater.preparing' }
const packing: State = { icon: 'Packing', iconText: 'orderFloater.packing' }
const lost: State = { ...failed, status: 'orderFloater.orderFailed' }

const curbsideStates: States = {
  placed,
  pending: preparing,
  awaited: preparing,
  packing,
  ready: packing,
  onItsWay: { icon: 'CurbsideDelivering', iconText: 'orderFloater.delivering' },
  received: { status: 'orderFloater.orderServed', icon: 'Review', iconText: 'orderFloater.delivered' },
  rejected: lost,
  failed: lost,
}

const atHome = { status: 'orderFloater.text.delivery' } as const

const deliveryStates: States = {
  ...curbsideStates,
  pending: { ...preparing, ...atHome },
  packing: { ...packing, ...atHome },
  ready: { ...packing, ...atHome },
  onItsWay: { ...atHome, icon: 'Delivering', iconText: 'orderFloater.delivering' },
}

const pickupStates: States = {
  ...curbsideStates,
  placed: { ...placed, hasEpt: true },
  pending: { ...preparing, hasEpt: true },
  awaited: { ...preparing, hasEpt: true },
  packing: { ...packing, hasEpt: true },
  ready: { status: 'orderScreen.newPickupDesign.pickupReady', icon: 'Packing', iconText: 'orderFloater.ready' },
  received: { ...curbsideStates.received, iconText: 'orderFloater.served' },
}

/** There the kitchen begins when the customer is there, so it hasn't begun before. */
const inStoreStates: States = { ...pickupStates, pending: pickupStates.placed }

/** The drive-through has a card of its own. */
const channelStates: Record<OrderDeliveryMethod, States | undefined> = {
  home_delivery: deliveryStates,
  pickup: pickupStates,
  in_store_order: inStoreStates,
  curbside: curbsideStates,
  online_drive_thru: undefined,
}

function getChannelState(order: PlacedOrder): State | undefined {
  const step = getOrderStep(order)
  const state = channelStates[order.deliveryMethod]?.[step]
  // A customer at home reads of the branch only once the food has left it.
  const hasBranch = !order.delivery || step === 'onItsWay' || step === 'received'
  return state && { ...state, hasBranch }
}

function getState(order: PlacedOrder) {
  if (isAwaitingKitchen(order)) return confirming
  const stage = getOrderStage(order)
  const state = stage && orderStates[stage]
  return state ? { ...state, status: getEnding(order)?.card ?? state.status } : stage && getChannelState(order)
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
