import { setTimeZone } from '../testing/timeZone'
import { formatOrderHistoryDate, is24HoursAgo, parseBirthDate } from './dates'
import { isNationalDay } from './nationalDay'

const now = new Date(2026, 2, 5, 17, 30).getTime()

beforeEach(() => jest.useFakeTimers({ now }))
afterEach(() => setTimeZone())

it.each([
  [-2 * 3600, '5/3/2026 - 2 hours ago'],
  [30, '5/3/2026 - a few seconds ago'],
  [300, '5/3/2026 - 5 minutes ago'],
])('dates an order made at %s seconds from now', (seconds, text) => {
  expect(formatOrderHistoryDate(now / 1000 + seconds)).toBe(text)
  expect(formatOrderHistoryDate(now / 1000 + seconds, false)).toBe('5/3/2026')
})

it('counts exactly 24 hours as recent', () => {
  const yesterday = now / 1000 - 24 * 3600
  expect(is24HoursAgo(yesterday)).toBe(true)
  jest.setSystemTime(now + 1)
  expect(is24HoursAgo(yesterday)).toBe(false)
})

it.each([
  [new Date(2026, 8, 16, 23, 59), false],
  [new Date(2026, 8, 17, 0, 0), true],
  [new Date(2026, 8, 25, 23, 59), true],
  [new Date(2026, 8, 26, 0, 0), false],
])('celebrates the national day at %s: %s', (date, celebrates) => {
  jest.setSystemTime(date)
  expect([isNationalDay(), isNationalDay(true)]).toEqual([celebrates, celebrates])
  expect([isNationalDay(false), isNationalDay(null)]).toEqual([false, false])
})

// The profile form sends the date back with every save, and the server takes the day that it is in Riyadh.
it.each(['America/New_York', 'Asia/Riyadh', 'Asia/Dubai', 'Pacific/Auckland'])('keeps a birth date in %s', zone => {
  setTimeZone(zone)
  const date = parseBirthDate('1995-03-04')
  expect(date?.toDateString()).toBe('Sat Mar 04 1995')
  expect(date?.toLocaleDateString('en-GB', { timeZone: 'Asia/Riyadh' })).toBe('04/03/1995')
  expect(parseBirthDate('')).toBeUndefined()
})
