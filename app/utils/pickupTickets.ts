import type { Translator } from '../i18n/translate'
import { colors } from '../theme/colors'
import type { Branch } from '../types/branches'
import type { Locale } from '../types/languages'
import type { OrderFlow, PlacedOrder } from '../types/orders'
import { getPickupAddress } from './branches'
import { getDateTime } from './dates'
import { isOrderLost, isOrderVoid } from './orders'
import { getOrderStep, type OrderStep } from './orderStatuses'
import {
  getEstimatedWaitingTimeInSeconds,
  pickupTimeRemainingAsPercent,
  pickupTimeRemainingInMinutes,
} from './pickupTimes'
import { getPickupArrivalFlowStatusText, getPickupTimeText } from './ticketTexts'

// A `cancelWindow` is the number of seconds in which an order can be cancelled.

/** The kitchen's own estimate, once the branch gives one. For very large orders it is only a range. */
function getEffectivePickupTime({ branch, orderEpt, pickupAt }: PlacedOrder) {
  return (branch?.isOrqEptActive && orderEpt?.orderType === 'normal' && orderEpt.pickupAt) || pickupAt
}

export function getPickupArrivalFlowTicketOptions(order: PlacedOrder, t: Translator, cancelWindow: number) {
  const pickupAt = getEffectivePickupTime(order)
  return {
    pickupTimeRemaining: pickupTimeRemainingInMinutes(pickupAt, order.createdAt),
    pickupAddress: getPickupAddress(order.branch),
    pickupStatusText: getPickupArrivalFlowStatusText(order, t),
    pickupTimeText: getDateTime(pickupAt).time,
    pickupWaitingTime: getEstimatedWaitingTimeInSeconds(order.createdAt, pickupAt, cancelWindow),
  }
}

type CurbsideOrder = Pick<PlacedOrder, 'createdAt' | 'pickupAt'> & { branch?: Branch | null }

/** "5:40 PM - 5:55 PM": a branch may need some minutes to bring the order to the car. */
export function getCurbsideEstimatedWaitingTime({ createdAt, pickupAt, branch }: CurbsideOrder, cancelWindow: number) {
  const delay = branch?.curbsideExpectedBranchDelayMinutes
  const latest = pickupAt && typeof delay === 'number' ? pickupAt + delay * 60 : undefined
  const target = latest ?? pickupAt
  return {
    pickupTimeText: `${getDateTime(pickupAt).time} - ${getDateTime(latest).time}`,
    pickupTimeRemaining: pickupTimeRemainingInMinutes(target, createdAt),
    pickupWaitingTime: getEstimatedWaitingTimeInSeconds(createdAt, target, cancelWindow),
  }
}

/** Green once the whole time has passed. Until then maroon: for scanners with red light, red is as bright as white. */
export const getQRCodeColour = (percent: number) => (percent === 100 ? colors.green : colors.maroon)

/** At which steps a ticket can be used. Some channels hand nothing out for one. */
const usable: Record<OrderFlow, OrderStep[]> = {
  pickup: ['placed', 'pending', 'packing', 'ready'],
  online_drive_thru: ['placed', 'pending', 'awaited', 'packing', 'received'],
  delivery: [],
  in_store_order: [],
  curbside: [],
}

export function getPickupTicketOptions(
  order: PlacedOrder,
  isPastOrder: boolean,
  t: Translator,
  locale: Locale,
  flow: OrderFlow,
) {
  const isUsable = usable[flow].includes(getOrderStep(order))
  const isDisabled = !isUsable || !order.url || isPastOrder || isOrderVoid(order)
  const percentRemaining = pickupTimeRemainingAsPercent(order.createdAt, order.pickupAt)
  return {
    percentRemaining,
    qrCodeColor: getQRCodeColour(percentRemaining),
    pickupTimeText: getPickupTimeText(order, t, locale),
    viewQRCodeDisabled: isDisabled,
    directionsDisabled: isDisabled,
    shareOrderDisabled: isDisabled,
    showWhiteCard: isOrderLost(order),
    pickupAddress: getPickupAddress(order.branch),
  }
}

export const getButtonOpacity = (disabled: boolean) => ({ opacity: disabled ? 0.25 : 1 })
