import { makeWindow } from '../testing/catalogue'
import { setTimeZone } from '../testing/timeZone'
import { currentDayOfWeek } from './businessTime'
import {
  isAvailableNow,
  isComboAvailableNow,
  isPastTime,
  parseScheduleDates,
  timeRangeLabel,
  uncachedIsAvailableNow,
  uncachedParseScheduleDates,
} from './menuWindows'

const night = makeWindow('22:00+03:00', '02:00+03:00', { saturday: true })

beforeEach(() => jest.useFakeTimers())
afterEach(() => setTimeZone())

/** New York turned its clocks forward on Sunday, 8 March 2026, at 10:00 in Riyadh. */
describe.each(['Asia/Riyadh', 'America/New_York', 'Pacific/Auckland'])('on a phone in %s', zone => {
  beforeEach(() => setTimeZone(zone))

  it.each([
    ['22:00 to 02:00 on Saturday', '2026-03-07T21:59:59', night, false],
    ['22:00 to 02:00 on Saturday', '2026-03-08T00:30:00', night, true],
    ['22:00 to 02:00 on Saturday', '2026-03-08T02:00:00.900', night, true],
    ['22:00 to 02:00 on Saturday', '2026-03-08T02:00:01', night, false],
    ['22:00 to 02:00 on Saturday', '2026-03-08T23:00:00', night, false],
    ['22:00 to 02:00 on Saturday, after a month has ended', '2026-02-01T00:30:00', night, true],
    [
      '09:00 to 11:00 on Sunday',
      '2026-03-08T10:30:00',
      makeWindow('09:00+03:00', '11:00+03:00', { sunday: true }),
      true,
    ],
    ['one instant', '2026-03-08T12:00:00', makeWindow('12:00+03:00', '12:00+03:00', { sunday: true }), true],
    ['one instant', '2026-03-08T12:00:01', makeWindow('12:00+03:00', '12:00+03:00', { sunday: true }), false],
    // Written for Auckland, 02:00 on Monday is 16:00 on Sunday in Riyadh.
    [
      "a clock ahead of Riyadh's",
      '2026-03-08T16:30:00',
      makeWindow('02:00+13:00', '04:00+13:00', { monday: true }),
      true,
    ],
  ])('%s is open at %s: %#', (_, now, window, isOpen) => {
    jest.setSystemTime(new Date(`${now}+03:00`))
    expect(uncachedIsAvailableNow([window])).toBe(isOpen)
  })

  it("knows Riyadh's weekday", () => {
    jest.setSystemTime(new Date('2026-03-07T23:59:59+03:00'))
    expect(currentDayOfWeek()).toBe('saturday')
    jest.setSystemTime(new Date('2026-03-08T00:00:00+03:00'))
    expect(currentDayOfWeek()).toBe('sunday')
  })

  it("puts a window on Riyadh's date", () => {
    jest.setSystemTime(new Date('2026-03-10T01:00:00+03:00'))
    const { startsAt, endsAt } = uncachedParseScheduleDates(makeWindow('12:00+03:00', '12:00+03:00'))
    expect(new Date(startsAt).toISOString()).toBe('2026-03-10T09:00:00.000Z')
    expect(new Date(endsAt).toISOString()).toBe('2026-03-11T09:00:00.000Z')
    expect([isPastTime(startsAt), isPastTime(Date.now())]).toEqual([true, false])
  })
})

it('answers the same for a minute, and not longer when the clock is set back', () => {
  jest.setSystemTime(new Date('2026-03-08T01:59:30+03:00'))
  expect(isAvailableNow([night])).toBe(true)
  const parsed = parseScheduleDates(night)
  jest.advanceTimersByTime(59_999)
  expect(isAvailableNow([{ ...night }])).toBe(true)
  expect(parseScheduleDates({ ...night })).toBe(parsed)
  jest.advanceTimersByTime(1)
  expect(isAvailableNow([night])).toBe(false)
  jest.setSystemTime(new Date('2026-03-08T01:00:00+03:00'))
  expect(isAvailableNow([night])).toBe(true)
})

it('writes a window without empty minutes', () => {
  setTimeZone('Asia/Riyadh')
  const noon = new Date('2026-03-08T12:00:00+03:00').getTime()
  const evening = new Date('2026-03-08T22:30:00+03:00').getTime()
  expect(timeRangeLabel(noon, evening, false, 'en')).toBe('12pm - 10:30pm')
  expect(timeRangeLabel(noon, evening, true, 'en')).toBe('+ 12pm - 10:30pm')
})

it('sells a one-time offer from its first to its last millisecond', () => {
  const offer = { publishAt: '2026-03-08T09:00:00.000Z', expiresAt: '2026-03-08T10:00:00.000Z' }
  const ask = (now: string) => {
    jest.setSystemTime(new Date(now))
    return isComboAvailableNow(offer)
  }
  expect(ask('2026-03-08T08:59:59.999Z')).toBe(false)
  expect(ask(offer.publishAt)).toBe(true)
  expect(ask(offer.expiresAt)).toBe(true)
  expect(ask('2026-03-08T10:00:00.001Z')).toBe(false)
  expect(isComboAvailableNow({})).toBe(true)
  expect(isComboAvailableNow(null)).toBeUndefined()
})
