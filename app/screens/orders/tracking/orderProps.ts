import type { ComponentType } from 'react'
import type { Translator } from '../../../i18n/translate'
import { OrderRefundedIcon, PaymentProcessingIcon } from '../../../icons/orders'
import { CancelIcon } from '../../../icons/signs'
import type { HistoryStep, PlacedOrder } from '../../../types/orders'
import { getBranchText } from '../../../utils/branches'
import { getPaymentWord, isAwaitingKitchen } from '../../../utils/orders'
import { pickupTimeRemainingInMinutes } from '../../../utils/pickupTimes'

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

/** Nothing for a status that the app doesn't know. */
export function getOrderProps(order: PlacedOrder, history: HistoryStep[], t: Translator): OrderProps | undefined {
  const messages = describe(t)
  switch (getPaymentWord(order)) {
    case 'Processing':
      return { ...messages.verifying, canCancel: true }
    case 'Unsubmitted':
    case 'Submitted to POS': {
      const showEPTTag = ['pickup', 'in_store_order', 'curbside'].includes(order.deliveryMethod)
      return { ...messages.placing, canCancel: true, showEPTTag }
    }
    case 'Cancelled':
    case 'Failed':
      return { ...messages.cancelled, canOrderAgain: true }
    case 'Payment Refunded':
      return { ...messages.refunded, canOrderAgain: true }
    case 'Payment Failed':
      return { ...messages.unpaid, canOrderAgain: true }
    case 'Accepted':
      return isAwaitingKitchen(order)
        ? { ...messages.confirming, canCancel: false, showEPTTag: true }
        : getTrackingProps(order, history, messages)
    default:
      return undefined
  }
}

/** The branch won't hand such an order over, whatever its pickup time and whoever comes for it. */
const LOST = ['rejected', 'failed', 'uncollected']

function getTrackingProps(
  order: PlacedOrder,
  history: HistoryStep[],
  messages: ReturnType<typeof describe>,
): OrderProps {
  const phase = history.at(-1)?.phase
  const isOrderComplete = phase === 'completion'
  const common: OrderProps = {
    tracking: true,
    isOrderComplete,
    showRating: isOrderComplete && !order.reviewSubmitted,
    showQuestionWidget: true,
    isSuperBulkOrder:
      order.orderEpt?.orderType === 'super_bulk' &&
      order.deliveryMethod === 'pickup' &&
      history.some(step => step.phase === 'preparation'),
  }
  const branchText = getBranchText(order.branch)
  const isReady = (status: string | undefined, followsClock = true) =>
    !isOrderComplete &&
    !LOST.includes(status ?? '') &&
    (status === 'prepared' || (followsClock && pickupTimeRemainingInMinutes(order.pickupAt).timeInSeconds < 1))
  const awaitsArrival = (part: PlacedOrder['pickup']) =>
    part?.customerArrival?.checkedIn !== true && !isOrderComplete && !LOST.includes(part?.status ?? '')

  const { delivery, pickup, curbside, inStoreOrder } = order
  switch (order.deliveryMethod) {
    case 'home_delivery':
      if (delivery?.status === 'delivered') return { ...common, branchText }
      if (delivery?.status === 'out_for_delivery')
        return { ...common, branchText, canTrackDriver: true, canShowMap: true }
      if (LOST.includes(delivery?.status ?? '')) return { ...common, failedSalesStatus: messages.undelivered }
      return common
    case 'pickup':
      return {
        ...common,
        branchText,
        canShareOrder: true,
        ...(LOST.includes(pickup?.status ?? '') && { failedSalesStatus: messages.unserved }),
        isArrivalButtonVisible: awaitsArrival(pickup),
        isPickupReady: isReady(pickup?.status),
      }
    case 'curbside':
      return {
        ...common,
        branchText,
        showHazardTag: phase === 'collection',
        isArrivalButtonVisible: awaitsArrival(curbside),
        canTrackCurbsideRunner: curbside?.status === 'out_for_delivery',
        isPickupReady: isReady(curbside?.status),
      }
    case 'in_store_order': {
      const canShowSOS = order.branch?.showSosNumberInTarvenApp
      return { ...common, branchText, canShowSOS, isPickupReady: isReady(inStoreOrder?.status, !canShowSOS) }
    }
    default:
      return { tracking: true }
  }
}
