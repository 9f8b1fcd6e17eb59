import { act, renderHook } from '@testing-library/react-native'
import { useEffect } from 'react'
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
  const delivery = { status: 'out_for_delivery', interval: 15_000, isFocused: true }
  const { rerender, unmount } = renderHook(
    ({ status, interval, isFocused }: typeof delivery) => usePollDriverStatus('T-1', status, interval, isFocused),
    { wrapper, initialProps: delivery },
  )
  expect(asked()).toBe(1)
  wait(44)
  expect(asked()).toBe(2)

  rerender({ ...delivery, isFocused: false })
  wait(60)
  expect(asked()).toBe(0)

  // The setting may not have come yet.
  rerender({ ...delivery, interval: 0 })
  expect(asked()).toBe(1)
  wait(10)
  expect(asked()).toBe(1)

  rerender({ ...delivery, status: 'delivered' })
  wait(60)
  expect(asked()).toBe(0)
  unmount()
  expect(jest.getTimerCount()).toBe(0)
})

test('draws a ticket each second until the order can no longer be cancelled', () => {
  const end = Date.now() + 3000
  let draws = 0
  const { result, unmount } = renderHook(() => {
    draws++
    const timer = useCancelOrderTimer(Math.round((end - Date.now()) / 1000))
    // eslint-disable-next-line react-hooks/exhaustive-deps -- as the ticket does it
    useEffect(timer.cancelOrderTimerEffect, [timer.refresh])
    return timer
  })
  wait(1)
  wait(1)
  expect(draws).toBe(3)
  wait(10)
  expect(draws).toBe(4)
  expect(jest.getTimerCount()).toBe(0)
  result.current.clearTimer()
  unmount()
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
