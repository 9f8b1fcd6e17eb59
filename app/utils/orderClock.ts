/** By how much the phone's clock was behind when an order was first seen, for each time at which one was made. */
const lags = new Map<number, number>()

/**
 * The time now, in milliseconds, for whatever is counted down of an order. No order is made in the future: where the
 * phone's clock says so it is slow, and the order is taken as just made. `createdAt` is in seconds.
 */
export function getOrderNow(createdAt = 0) {
  const now = Date.now()
  const lag = createdAt * 1000 - now
  if (lag > 0 && !lags.has(createdAt)) lags.set(createdAt, lag)
  return now + (lags.get(createdAt) ?? 0)
}
