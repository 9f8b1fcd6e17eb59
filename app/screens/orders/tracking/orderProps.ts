import type { ComponentType } from 'react'
import type { Translator } from '../../../i18n/translate'
import { OrderRefundedIcon, PaymentProcessingIcon } from '../../../icons/orders'
import { CancelIcon } from '../../../icons/signs'
import type { HistoryStep, OrderDeliveryMethod, PlacedOrder } from '../../../types/orders'
import { getBranchText } from '../../../utils/branches'
import { findChannelOfOrder } from '../../../utils/orderChannels'
import { isAwaitingKitchen, isOrderLost } from '../../../utils/orders'
import { getOrderStage, getOrderStep } from '../../../utils/orderStatuses'

/** A state that is told in words, with its picture. */
export type StatusMessage = { title: string; Icon: ComponentType; text: string }

/** What the card of an order shows. A field that a state doesn't name is off. */
export type OrderProps = Partial<StatusMessage> & {
  /** Cancel and edit are offered while the window for it is open. */
  canCancel?: boolean
  canOrderAgain?: boolean
  /** The kitchen's estimate stands below the card. */
  showEPTTag?: boolean
  /** The order is being made or brought: the view of its channel shows in place of the words. */
  tracking?: boolean
  isOrderComplete?: boolean
  showRating?: boolean
  showQuestionWidget?: boolean
  isSuperBulkOrder?: boolean
  branchText?: string
  canShareOrder?: boolean
  /** Told in place of the channel's view. */
  failedSalesStatus?: StatusMessage
  isArrivalButtonVisible?: boolean
  /** It can be collected now. */
  isPickupReady?: boolean
  showHazardTag?: boolean
  canTrackCurbsideRunner?: boolean
  /** The branch calls orders by a number on its screen. */
  canShowSOS?: boolean
  canTrackDriver?: boolean
  canShowMap?: boolean
}

const describe = (t: Translator) => {
  const say = (heading: string, text: string, Icon: ComponentType): StatusMessage => ({ title: heading, text, Icon })
  return {
    verifying: say(t('orderDetail.heading.cancelWindow'), t('orderDetail.text.paymentVeriying'), PaymentProcessingIcon),
    placing: say(t('orderDetail.heading.placing'), t('orderDetail.text.placing'), PaymentProcessingIcon),
    confirming: say(t('orderDetail.heading.confirming'), t('orderDetail.text.confirming'), PaymentProcessingIcon),
    cancelled: say(t('orderDetail.heading.cancelled'), t('orderDetail.text.cancelled'), CancelIcon),
    refunded: say(t('orderDetail.heading.refund'), t('orderDetail.text.refund'), OrderRefundedIcon),
    unpaid: say(t('orderDetail.heading.failed'), t('orderDetail.text.failed'), CancelIcon),
    undelivered: say(t('orderDetail.heading.failed'), t('orderDetail.text.deliverFailed'), CancelIcon),
    unserved: say(t('orderDetail.heading.failed'), t('orderDetail.text.pickupFailed'), CancelIcon),
  }
}

export function getOrderProps(order: PlacedOrder, history: HistoryStep[], t: Translator): OrderProps {
  const messages = describe(t)
  switch (getOrderStage(order)) {
    case 'paying':
      return { ...messages.verifying, canCancel: true }
    case 'paid':
    case 'submitted': {
      const showEPTTag = (findChannelOfOrder(order)?.waitingTime ?? 'none') !== 'none'
      return { ...messages.placing, canCancel: true, showEPTTag }
    }
    case 'cancelled':
    case 'failed':
      return { ...messages.cancelled, canOrderAgain: true }
    case 'refunded':
      return { ...messages.refunded, canOrderAgain: true }
    case 'unpaid':
      return { ...messages.unpaid, canOrderAgain: true }
    case 'accepted':
    // The history says in the server's own words what the app has no word for.
    case undefined:
      return isAwaitingKitchen(order)
        ? { ...messages.confirming, canCancel: false, showEPTTag: true }
        : getTrackingProps(order, history, messages)
  }
}

function getTrackingProps(
  order: PlacedOrder,
  history: HistoryStep[],
  messages: ReturnType<typeof describe>,
): OrderProps {
  const { deliveryMethod, branch, curbside, pickup } = order
  const step = getOrderStep(order)
  const isLost = isOrderLost(order)
  const phase = history.at(-1)?.phase
  // The history of an order that failed ends, too.
  const isOrderComplete = phase === 'completion' && !isLost
  const common: OrderProps = {
    tracking: true,
    isOrderComplete,
    showRating: isOrderComplete && !order.reviewSubmitted,
    showQuestionWidget: true,
    isSuperBulkOrder:
      order.orderEpt?.orderType === 'super_bulk' &&
      deliveryMethod === 'pickup' &&
      history.some(({ phase }) => phase === 'preparation'),
  }
  const branchText = getBranchText(branch)
  const isOnItsWay = step === 'onItsWay'
  if (deliveryMethod === 'home_delivery') {
    if (isLost) return { ...common, failedSalesStatus: messages.undelivered }
    if (isOnItsWay) return { ...common, branchText, canTrackDriver: true, canShowMap: true }
    return step === 'received' ? { ...common, branchText } : common
  }
  if (isLost) return { ...common, branchText, failedSalesStatus: messages.unserved }

  // Only the kitchen knows. The pickup time may come before the food does.
  const isPickupReady = step === 'ready' && !isOrderComplete
  const awaitsArrival = (part: PlacedOrder['pickup']) => part?.customerArrival?.checkedIn !== true && !isOrderComplete
  const channelProps: Record<Exclude<OrderDeliveryMethod, 'home_delivery'>, OrderProps> = {
    pickup: {
      ...common,
      branchText,
      canShareOrder: true,
      isArrivalButtonVisible: awaitsArrival(pickup),
      isPickupReady,
    },
    curbside: {
      ...common,
      branchText,
      showHazardTag: phase === 'collection',
      isArrivalButtonVisible: awaitsArrival(curbside),
      canTrackCurbsideRunner: isOnItsWay,
      isPickupReady,
    },
    in_store_order: { ...common, branchText, canShowSOS: branch?.showSosNumberInTarvenApp, isPickupReady },
    online_drive_thru: {},
  }
  return { tracking: true, ...channelProps[deliveryMethod] }
}
