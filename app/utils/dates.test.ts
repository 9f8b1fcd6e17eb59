import { setTimeZone } from '../testing/timeZone'
import { formatOrderHistoryDate, getDateTime, is24HoursAgo, parseBirthDate, toBirthDate, toLocalDay } from './dates'
import { setDateLocale } from './dayjs'

const now = new Date(2026, 2, 5, 17, 30).getTime()

beforeEach(() => jest.useFakeTimers({ now }))
afterEach(() => {
  setTimeZone()
  setDateLocale('en')
})

it.each([
  [-2 * 3600, '5/3/2026 - 2\u00A0hours\u00A0ago'],
  [30, '5/3/2026 - a few seconds\u00A0ago'],
  [300, '5/3/2026 - 5\u00A0minutes\u00A0ago'],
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

// The profile form sends the date back with every save.
it.each(['America/New_York', 'Asia/Riyadh', 'Pacific/Auckland'])('keeps a birth date in %s', zone => {
  setTimeZone(zone)
  for (const text of ['1995-03-04', '1995-03-04T00:00:00+03:00', 'Sat Mar 04 1995']) {
    const date = parseBirthDate(text)
    expect(date?.toJSON()).toBe('1995-03-04T00:00:00.000Z')
    expect(date && toLocalDay(date).toDateString()).toBe('Sat Mar 04 1995')
  }
  expect(toBirthDate(new Date(1995, 2, 4, 23, 59)).toJSON()).toBe('1995-03-04T00:00:00.000Z')
  for (const text of [undefined, null, '', 'unknown']) expect(parseBirthDate(text)).toBeUndefined()
})

it("tells a time by the phone's own clock", () => {
  const seconds = new Date(2026, 1, 3, 16, 5).getTime() / 1000
  expect(getDateTime(seconds)).toEqual({ date: '03/02/2026', time: '4:05 PM' })
  setDateLocale('ar')
  expect(getDateTime(seconds)).toEqual({ date: '٠٣/٠٢/٢٠٢٦', time: '٤:٠٥ م' })
})

it.each([undefined, null, 0])('has no text for %s', seconds => {
  expect(getDateTime(seconds)).toEqual({ date: '', time: '' })
})
