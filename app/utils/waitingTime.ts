import { getLocalisedNumber } from '../i18n/numbers'
import { translate, type TextKey } from '../i18n/translate'
import type { Palette } from '../theme/colors'
import type { CartEpt } from '../types/groupOrders'
import type { Locale } from '../types/languages'
import { getEstimatedWaitingTimeInSeconds } from './pickupTimes'

// A branch says how many minutes its kitchen needs. The customer reads a range, from that number to its multiple.
export const EPT_FACTOR = 2.4
/** No range goes further. */
export const MAX_WAIT_TIME_LIMIT = 45

// Between these two numbers Arabic has a plural word for minutes.
export const MINUTES_TERM_LOWER_LIMIT_AR = 2
export const MINUTES_TERM_HIGH_LIMIT_AR = 11

/** Up to so many minutes a branch isn't busy. */
export const MIN_EPT_MINUTES = 15
/** Up to so many it is busy, above them very busy. */
export const MAX_EPT_MINUTES = 30

/** The end of the shown range; there is none for no minutes and for very many. */
const getLongestWait = (minutes: number) =>
  minutes > 0 && minutes < MAX_WAIT_TIME_LIMIT
    ? Math.min(Math.floor(minutes * EPT_FACTOR), MAX_WAIT_TIME_LIMIT)
    : undefined

/** The sentence in two pieces, since screens give them different weights, and the end of the range that it tells. */
export type WaitingTimeText = { waitingTimeInTerm: string; waitingTimeInMinutes: string; maxWaitingTime?: number }

/** The kitchen's estimate for a cart counts for more than the minutes of the branch. */
export function getTranslatedWaitingTime(
  minutes: number | null | undefined,
  locale: Locale,
  cartEpt?: CartEpt | null,
): WaitingTimeText {
  const write = (key: TextKey, shortest?: number, longest?: number) => {
    const waitingTime = getLocalisedNumber(shortest, locale)
    const text = translate(key, { waitingTime, maxWaitingTime: getLocalisedNumber(longest, locale) })
    const end = text.indexOf(':') + 1
    return { waitingTimeInTerm: text.slice(0, end), waitingTimeInMinutes: text.slice(end) }
  }

  if (cartEpt?.orderType === 'super_bulk')
    return write('locationScreen.waitTimeSuperBulk', undefined, cartEpt.waitingTimeSuperBulk)
  const writeRange = (shortest = 0, longest = 0) => {
    const isPlural = locale !== 'ar' || (longest > MINUTES_TERM_LOWER_LIMIT_AR && longest < MINUTES_TERM_HIGH_LIMIT_AR)
    const key = isPlural ? 'locationScreen.waitTimeMinutes' : 'locationScreen.waitTimeMinute'
    return { ...write(key, shortest, longest), maxWaitingTime: longest }
  }
  if (cartEpt) return writeRange(cartEpt.waitingTimeStart, cartEpt.waitingTimeEnd)
  if (!minutes) return write('locationScreen.waitTimeZeroMinute')
  const maxWaitingTime = getLongestWait(minutes)
  return maxWaitingTime ? writeRange(minutes, maxWaitingTime) : write('locationScreen.waitTimeMaxMinute')
}

/** How busy a branch is; nothing where it gives no minutes. */
export function getRestaurantStatus(minutes: number | null | undefined, colors: Palette) {
  if (!minutes) return undefined
  if (minutes <= MIN_EPT_MINUTES)
    return { restaurantStatusText: translate('locationScreen.notBusy'), color: colors.green }
  if (minutes <= MAX_EPT_MINUTES)
    return { restaurantStatusText: translate('locationScreen.busy'), color: colors.casablanca }
  return { restaurantStatusText: translate('locationScreen.veryBusy'), color: colors.darkGray }
}

const toMinutes = (seconds: number) => Math.round(seconds / 6) / 10

/**
 * By how many minutes the kitchen's time for an order missed the range that the customer had read: negative when it is
 * shorter, 0 within the range. `cancelWindow` is in seconds.
 */
export function getWaitingTimeDifference(
  createdAt: number,
  pickupAt: number | undefined,
  minutes: number | undefined = 0,
  cancelWindow: number,
) {
  const wait = getEstimatedWaitingTimeInSeconds(createdAt, pickupAt || createdAt, cancelWindow)
  const shortest = minutes * 60
  const longest = (getLongestWait(minutes) ?? Infinity) * 60
  if (wait < shortest) return -toMinutes(shortest - wait)
  return wait > longest ? toMinutes(wait - longest) : 0
}
