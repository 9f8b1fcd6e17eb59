import { setTimeZone } from '../testing/timeZone'
import { formatTime, get12HoursTimeFormat, getOpeningTime } from './openingHours'

beforeEach(() => jest.useFakeTimers({ now: new Date('2026-01-05T01:00:00+03:00') }))
afterEach(() => setTimeZone())

it.each([
  ['Asia/Riyadh', 600, '10:00 am'],
  ['UTC', 600, '7:00 am'],
  ['UTC', 60, '10:00 pm'],
  ['UTC', 0, '9:00 pm'],
  ['Asia/Kolkata', 1439, '2:29 am'],
  ['UTC', -1, ''],
  ['UTC', undefined, ''],
  ['UTC', null, ''],
])("shows a phone in %s that a branch's %s minutes are %s", (zone, minutes, text) => {
  setTimeZone(zone)
  expect(formatTime(minutes)).toBe(text)
})

it("shows the branch's own clock, wherever the phone is", () => {
  setTimeZone('America/New_York')
  expect([600, 1080, 0, undefined].map(get12HoursTimeFormat)).toEqual(['10:00 am', '6:00 pm', '12:00 am', ''])
  expect(getOpeningTime('10:00 am', '6:00 pm')).toBe('Opening times: 10:00 am - 6:00 pm')
})
