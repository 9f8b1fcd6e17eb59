import type { Translator } from '../i18n/translate'
import { colors } from '../theme/colors'
import type { Branch } from '../types/branches'
import type { Locale } from '../types/countries'
import type { ChannelStatus, OrderFlow, PlacedOrder } from '../types/orders'
import { getPickupAddress } from './branches'
import { getDateTime } from './dates'
import { isOrderUnpaid } from './orders'
import { getPickupArrivalFlowStatusText, getPickupTimeText } from './pickupStatusTexts'
import {
  getEstimatedWaitingTimeInSeconds,
  pickupTimeRemainingAsPercent,
  pickupTimeRemainingInMinutes,
} from './pickupTimes'

// A `cancelWindow` is the number of seconds in which an order can be cancelled.

/** The kitchen's own estimate, once the branch gives one. For very large orders it is only a range. */
function getEffectivePickupTime({ branch, orderEpt, pickupAt }: PlacedOrder) {
  return (branch?.isOrqEptActive && orderEpt?.orderType === 'normal' && orderEpt.pickupAt) || pickupAt
}

export function getPickupArrivalFlowTicketOptions(
  order: PlacedOrder,
  t: Translator,
  cancelWindow: number,
  showPaymentFailure = false,
) {
  const pickupAt = getEffectivePickupTime(order)
  const pickupTimeRemaining = pickupTimeRemainingInMinutes(pickupAt)
  const isCountdownOver = pickupTimeRemaining.timeInSeconds < 1
  return {
    pickupTimeRemaining,
    pickupAddress: getPickupAddress(order.branch),
    pickupStatusText: getPickupArrivalFlowStatusText(order, t, isCountdownOver, showPaymentFailure),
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
    pickupTimeRemaining: pickupTimeRemainingInMinutes(target),
    pickupWaitingTime: getEstimatedWaitingTimeInSeconds(createdAt, target, cancelWindow),
  }
}

/** Green once the whole time has passed. Until then maroon: for scanners with red light, red is as bright as white. */
export const getQRCodeColour = (percent: number) => (percent === 100 ? colors.green : colors.maroon)

/** At which steps of its channel a ticket can be used. */
const CHANNELS: Partial<Record<OrderFlow, { part: 'pickup' | 'onlineDriveThru'; usable: ChannelStatus[] }>> = {
  pickup: { part: 'pickup', usable: ['pending', 'collecting', 'prepared'] },
  online_drive_thru: {
    part: 'onlineDriveThru',
    usable: ['placed', 'collecting', 'customer_arrived', 'served', 'failed'],
  },
}

export function getPickupTicketOptions(
  order: PlacedOrder,
  isPastOrder: boolean,
  t: Translator,
  locale: Locale,
  flow: OrderFlow,
) {
  const channel = CHANNELS[flow]
  const status = channel && order[channel.part]?.status
  const isUsable = !!channel && (!status || channel.usable.includes(status))
  // Nobody hands out what isn't paid.
  const isDisabled = !isUsable || !order.url || isPastOrder || isOrderUnpaid(order)
  const percentRemaining = pickupTimeRemainingAsPercent(order.createdAt, order.pickupAt)
  return {
    percentRemaining,
    qrCodeColor: getQRCodeColour(percentRemaining),
    pickupTimeText: getPickupTimeText(order, t, locale),
    viewQRCodeDisabled: isDisabled,
    directionsDisabled: isDisabled,
    shareOrderDisabled: isDisabled,
    showWhiteCard: status === 'rejected' || status === 'failed',
    pickupAddress: getPickupAddress(order.branch),
  }
}

export const getButtonOpacity = (disabled: boolean) => ({ opacity: disabled ? 0.25 : 1 })
