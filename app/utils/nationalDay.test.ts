import { isNationalDay } from './nationalDay'

beforeEach(() => jest.useFakeTimers())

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
