import { dayjs, formatTimestamp, holdTogether } from './dayjs'
import { DAY } from './durations'
import { getOrderNow } from './orderClock'

/** "5/3/2026 - 2 hours ago". A clock that is behind the server's must not move an order into the future. */
export function formatOrderHistoryDate(seconds: number, withAge = true) {
  const time = seconds * 1000
  const date = formatTimestamp(time, 'D/M/YYYY')
  if (!withAge) return date
  const age = Math.abs(getOrderNow() - time)
  return `${date} - ${holdTogether(dayjs(Date.now() - age).fromNow())}`
}

/** Whether it is at most 24 hours since. */
export const is24HoursAgo = (seconds: number) => seconds * 1000 >= getOrderNow() - DAY

// A birth date is midnight UTC of its day, wherever the phone is: so it is sent, and the server reads that day. Pickers
// and date texts know only the phone's own days.

/** The day that a picker gave, as a birth date. */
export const toBirthDate = (day: Date) => new Date(Date.UTC(day.getFullYear(), day.getMonth(), day.getDate()))

/** Reads "1995-03-04", also with a time behind it, and "Sat Mar 04 1995". */
export function parseBirthDate(text: string | null | undefined) {
  const [isoDay] = text?.match(/^\d{4}-\d\d-\d\d/) ?? []
  const date = isoDay ? new Date(isoDay) : toBirthDate(new Date(text ?? NaN))
  return Number.isNaN(date.getTime()) ? undefined : date
}

/** A birth date as the picker takes it and `toDateString` writes it. */
export const toLocalDay = (birthDate: Date) =>
  new Date(birthDate.getUTCFullYear(), birthDate.getUTCMonth(), birthDate.getUTCDate())

/** Unix seconds as the customer's calendar and clock show them; both texts are empty without a time. */
export const getDateTime = (seconds?: number | null) => ({
  date: seconds ? formatTimestamp(seconds * 1000, 'DD/MM/YYYY') : '',
  time: seconds ? formatTimestamp(seconds * 1000, 'h:mm A') : '',
})
