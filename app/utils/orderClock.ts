import { MINUTE } from './durations'

/** By how much the phone's clock was behind when an order was first seen, for each time at which one was made. */
const lags = new Map<number, number>()

/** By how much the phone's clock is ahead of the server's, in milliseconds. Nothing before the first answer. */
let lead: number | undefined

/** Each answer says when it was made. That is never too late, but too early where it took long or the phone had kept it. */
export function hearServerTime(date: string | null) {
  const time = Date.parse(date ?? '')
  if (!time) return
  const before = lead ?? Infinity
  lead = Math.min(before, Date.now() - time)
  // The customer has set a fast clock right. Since then each order has seemed to be of the future.
  if (before - lead > MINUTE) lags.clear()
}

/**
 * The time now, in milliseconds, for whatever is counted from an order on. No order is made in the future: where the
 * phone's clock says so it is slow, and the order is taken as just made. `createdAt` is in seconds.
 */
export function getOrderNow(createdAt = 0) {
  // A minute may be the way of the answer.
  const now = Date.now() - (lead && lead > MINUTE ? lead : 0)
  const lag = createdAt * 1000 - now
  if (lag > 0 && !lags.has(createdAt)) lags.set(createdAt, lag)
  return now + (lags.get(createdAt) ?? 0)
}
