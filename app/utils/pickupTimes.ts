import type { Translator } from '../i18n/translate'
import type { Locale } from '../types/languages'
import type { PlacedOrder } from '../types/orders'
import { dayjs, formatTimestamp, holdTogether } from './dayjs'
import { getOrderNow } from './orderClock'

// Times of orders are unix seconds. An order that has no time yet is due at none, not at the hour of 1970.

export const getPickupTime = (seconds: number) => (seconds ? formatTimestamp(seconds * 1000, 'h:mm a') : '')
export const parsePickupTime = getPickupTime

type Times = Pick<PlacedOrder, 'createdAt' | 'pickupAt'>

/** "Pick up in 10 minutes (5:40 pm)", and once that is reached "Pick up at 5:40 pm". */
export function calculatePickupTime(t: Translator, { createdAt, pickupAt }: Times, locale: Locale) {
  if (!pickupAt) return ''
  const now = getOrderNow(createdAt)
  const time = getPickupTime(pickupAt)
  const milliseconds = pickupAt * 1000
  if (milliseconds <= now) return t('orderScreen.pickupAt', { time, locale })
  return t('orderScreen.pickupTime', { time: `${dayjs(milliseconds).from(now)} ${holdTogether(`(${time})`)}`, locale })
}

const toTwoDigits = (value: number) => String(value).padStart(2, '0')

/** The countdown to a pickup. Its minutes go on past 59, and all is zero once the time has come or without one. */
export function pickupTimeRemainingInMinutes(pickupAt: number | null | undefined, createdAt?: number) {
  const timeInSeconds = pickupAt ? Math.max(0, Math.floor((pickupAt * 1000 - getOrderNow(createdAt)) / 1000)) : 0
  return {
    minutes: toTwoDigits(Math.floor(timeInSeconds / 60)),
    seconds: toTwoDigits(timeInSeconds % 60),
    timeInSeconds,
  }
}

/** Which share of the time to the pickup has PASSED, from 0 to 100. */
export function pickupTimeRemainingAsPercent(createdAt: number | undefined, pickupAt: number | undefined) {
  if (!createdAt || !pickupAt) return 0
  const elapsed = Math.floor(getOrderNow(createdAt) / 1000) - createdAt
  const whole = pickupAt - createdAt
  // Also keeps an order that is ready at once from dividing by zero.
  if (elapsed <= 0) return 0
  return elapsed > whole ? 100 : (100 * elapsed) / whole
}

/** How long the kitchen takes: it begins when the order can no longer be cancelled. `cancelWindow` is in seconds. */
export const getEstimatedWaitingTimeInSeconds = (
  createdAt: number | undefined,
  pickupAt: number | undefined,
  cancelWindow: number,
) => (createdAt && pickupAt ? Math.max(0, pickupAt - createdAt - cancelWindow) : 0)
