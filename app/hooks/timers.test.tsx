import { focusManager } from '@tanstack/react-query'
import { act, renderHook } from '@testing-library/react-native'
import { orderDriverStatusFetch } from '../state/orders'
import { createSurroundings } from '../testing/surroundings'
import { useCancelOrderTimer } from './useCancelOrderTimer'
import { useCountDown } from './useCountDown'
import { usePollDriverStatus } from './usePollDriverStatus'

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

const wait = (seconds: number) => act(() => jest.advanceTimersByTime(seconds * 1000))

test('asks for the driver at once, at each interval, and again when the customer comes back', () => {
  const { wrapper, actions } = createSurroundings()
  const asked = () => actions.splice(0).filter(orderDriverStatusFetch.match).length
  const delivery = { interval: 15_000, isWanted: true }
  const { rerender, unmount } = renderHook(
    ({ interval, isWanted }: typeof delivery) => usePollDriverStatus('T-1', interval, isWanted),
    { wrapper, initialProps: delivery },
  )
  expect(asked()).toBe(1)
  wait(44)
  expect(asked()).toBe(2)

  focusManager.setFocused(false)
  wait(60)
  expect(asked()).toBe(0)
  focusManager.setFocused(true)
  expect(asked()).toBe(1)

  rerender({ ...delivery, isWanted: false })
  wait(60)
  expect(asked()).toBe(0)

  // The setting may not have come yet.
  rerender({ ...delivery, interval: 0 })
  expect(asked()).toBe(1)
  wait(10)
  expect(asked()).toBe(1)
  unmount()
  expect(jest.getTimerCount()).toBe(0)
})

test('draws a ticket each second while there is something to count, and again when the time is put off', () => {
  const start = Date.now()
  let draws = 0
  const { rerender, unmount } = renderHook(
    ({ end }: { end: number }) => {
      draws++
      useCancelOrderTimer(Math.round((start - Date.now()) / 1000) + end)
    },
    { initialProps: { end: 3 } },
  )
  wait(1)
  wait(1)
  expect(draws).toBe(3)
  wait(10)
  expect(draws).toBe(4)
  expect(jest.getTimerCount()).toBe(0)

  rerender({ end: 60 })
  wait(1)
  expect(draws).toBe(6)
  unmount()
  expect(jest.getTimerCount()).toBe(0)
})

test('counts down once, and is ready for the next time at the end', () => {
  const { result } = renderHook(() => useCountDown(120))
  act(() => {
    result.current.startCountDown()
    result.current.startCountDown()
  })
  wait(5)
  expect(result.current).toMatchObject({ isActive: true, remainingSeconds: 115 })
  act(() => result.current.startCountDown())
  wait(114)
  expect(result.current.remainingSeconds).toBe(1)
  wait(1)
  expect(result.current).toMatchObject({ isActive: false, remainingSeconds: 120 })

  act(() => result.current.startCountDown())
  // In the background no timer runs.
  jest.setSystemTime(Date.now() + 60_000)
  wait(5)
  expect(result.current.remainingSeconds).toBe(55)
  act(() => result.current.resetCountDown())
  wait(5)
  expect(result.current).toMatchObject({ isActive: false, remainingSeconds: 120 })
})
