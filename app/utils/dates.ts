import { dayjs, formatTimestamp } from './dayjs'
import { DAY } from './durations'

/** "5/3/2026 - 2 hours ago". A clock that is behind the server's must not move an order into the future. */
export function formatOrderHistoryDate(seconds: number, withAge = true) {
  const time = seconds * 1000
  const date = formatTimestamp(time, 'D/M/YYYY')
  if (!withAge) return date
  const age = Math.abs(Date.now() - time)
  return `${date} - ${dayjs(Date.now() - age).fromNow()}`
}

/** Whether it is at most 24 hours since. */
export const is24HoursAgo = (seconds: number) => seconds * 1000 >= Date.now() - DAY

/** Noon, or the day would be another one in Riyadh, where the server reads it, for whoever lives east of it. */
export const parseBirthDate = (text: string | null | undefined) => (text ? dayjs(text).hour(12).toDate() : undefined)

/** Unix seconds as the customer's calendar and clock show them; both texts are empty without a time. */
export const getDateTime = (seconds?: number | null) => ({
  date: seconds ? formatTimestamp(seconds * 1000, 'DD/MM/YYYY') : '',
  time: seconds ? formatTimestamp(seconds * 1000, 'h:mm A') : '',
})
