import { getTranslator } from '../i18n/translate'
import { is24HoursAgo } from './dates'
import { hearServerTime } from './orderClock'
import { getRemainingCancellationTime } from './orders'
import {
  calculatePickupTime,
  getPickupTime,
  getEstimatedWaitingTimeInSeconds,
  pickupTimeRemainingAsPercent,
  pickupTimeRemainingInMinutes,
} from './pickupTimes'

const now = new Date(2026, 2, 5, 17, 30).getTime() / 1000

beforeEach(() => jest.useFakeTimers({ now: now * 1000 }))

it.each([
  [600, 'Pick up in 10 minutes (5:40\u00A0pm)'],
  [1, 'Pick up in a few seconds (5:30\u00A0pm)'],
  [0, 'Pick up at 5:30 pm'],
  [-3600, 'Pick up at 4:30 pm'],
])('tells a pickup that is %s seconds away', (seconds, text) => {
  expect(calculatePickupTime(getTranslator('en'), { createdAt: now - 7200, pickupAt: now + seconds }, 'en')).toBe(text)
})

it('an order without a pickup time names none', () => {
  expect([getPickupTime(0), calculatePickupTime(getTranslator('en'), { createdAt: now, pickupAt: 0 }, 'en')]).toEqual([
    '',
    '',
  ])
})

it.each([
  [7505, '125', '05', 7505],
  [0.5, '00', '00', 0],
  [-1, '00', '00', 0],
])('counts %s seconds down', (left, minutes, seconds, timeInSeconds) => {
  expect(pickupTimeRemainingInMinutes(now + left)).toEqual({ minutes, seconds, timeInSeconds })
})

it('has nothing to count without a pickup time', () => {
  expect(pickupTimeRemainingInMinutes(undefined)).toEqual({ minutes: '00', seconds: '00', timeInSeconds: 0 })
})

it.each([
  ['before it was made', now + 1, now + 600, 0],
  ['half way', now - 300, now + 300, 50],
  ['later than the pickup', now - 600, now - 1, 100],
  ['ready in the very second in which it was made', now, now, 0],
  ['without a pickup time', now - 300, undefined, 0],
])('knows how much of the time has passed for an order %s', (_, createdAt, pickupAt, percent) => {
  expect(pickupTimeRemainingAsPercent(createdAt, pickupAt)).toBe(percent)
})

it('counts for a phone whose clock is a day slow as for any other', () => {
  const createdAt = now + 86_400
  const times = { createdAt, pickupAt: createdAt + 900 }
  const read = () => [
    getRemainingCancellationTime(createdAt, 120),
    pickupTimeRemainingInMinutes(times.pickupAt, createdAt).minutes,
    calculatePickupTime(getTranslator('en'), times, 'en').slice(0, 21),
  ]
  expect(read()).toEqual([120, '15', 'Pick up in 15 minutes'])
  jest.advanceTimersByTime(60_000)
  expect(read()).toEqual([60, '14', 'Pick up in 14 minutes'])
})

it('counts for a phone whose clock is a day fast by the time that the server tells', () => {
  const createdAt = now - 86_400
  const tell = (seconds: number) => hearServerTime(new Date(seconds * 1000).toUTCString())
  const read = () => [getRemainingCancellationTime(createdAt, 120), is24HoursAgo(createdAt - 60)]
  hearServerTime(null)
  expect(read()).toEqual([120 - 86_400, false])
  // What the phone had kept tells an old time.
  for (const seconds of [createdAt - 7200, createdAt, createdAt - 600]) tell(seconds)
  expect(read()).toEqual([120, true])
  // The customer sets it right, and looks at the order before the next answer comes.
  jest.setSystemTime(createdAt * 1000)
  expect(read()).toEqual([120, true])
  tell(createdAt)
  expect(read()).toEqual([120, true])
})

it('begins the waiting time after the cancel window', () => {
  expect(getEstimatedWaitingTimeInSeconds(now, now + 600, 120)).toBe(480)
  expect(getEstimatedWaitingTimeInSeconds(now, now + 60, 120)).toBe(0)
  expect(getEstimatedWaitingTimeInSeconds(now, undefined, 120)).toBe(0)
})
