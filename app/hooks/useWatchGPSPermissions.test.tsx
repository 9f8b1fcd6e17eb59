import { act, renderHook } from '@testing-library/react-native'
import type { PropsWithChildren } from 'react'
import { useLocation } from '../components/root/useLocation'
import { LocationContext } from '../contexts/location'
import { dialogs, DISMISSED } from '../platform/dialogs'
import { position, PositionError } from '../platform/position'
import { doAddLocation } from '../state/location'
import { createSurroundings } from '../testing/surroundings'
import type { Position } from '../types/location'
import { useWatchGPSPermissions } from './useWatchGPSPermissions'

const riyadh: Position = { latitude: 24.7, longitude: 46.6, accuracy: 20 }
const refusal = new PositionError('denied')

const getCurrent = jest.spyOn(position, 'getCurrent')
const watch = jest.spyOn(position, 'watch')
const stop = jest.fn()

beforeEach(() => {
  jest.clearAllMocks()
  watch.mockReturnValue(stop)
})

/** Opens a screen that wants the position, and answers its first question. */
async function openScreen(first: Promise<Position>, asksOnRefusal?: boolean) {
  getCurrent.mockReturnValue(first)
  const { wrapper: Outer, actions } = createSurroundings()
  const Root = ({ children }: PropsWithChildren) => (
    <LocationContext.Provider value={useLocation()}>{children}</LocationContext.Provider>
  )
  const wrapper = ({ children }: PropsWithChildren) => (
    <Outer>
      <Root>{children}</Root>
    </Outer>
  )
  const { result, unmount } = renderHook(() => useWatchGPSPermissions(asksOnRefusal), { wrapper })
  const fetch = (force?: boolean) => act(async () => result.current.fetchLocationWithPermission(force))
  await act(async () => undefined)
  return { result, actions, unmount, fetch }
}

/** Closes the open dialogs, and counts them. */
function countDialogs() {
  let count = 0
  for (let open = dialogs.getCurrent(); open; open = dialogs.getCurrent()) {
    dialogs.answer(open.id, DISMISSED)
    count++
  }
  return count
}

test('asks once, then watches once, until the screen is left', async () => {
  const { result, actions, fetch, unmount } = await openScreen(Promise.resolve(riyadh))
  expect(result.current).toMatchObject({ gpsEnabled: true, location: riyadh })
  expect(actions).toEqual([doAddLocation(riyadh)])
  expect(watch).not.toHaveBeenCalled()

  await fetch()
  await fetch()
  expect([getCurrent.mock.calls.length, watch.mock.calls.length]).toEqual([1, 1])
  unmount()
  expect(stop).toHaveBeenCalledTimes(1)
})

test('a watch that was refused can be started again', async () => {
  const { result, fetch } = await openScreen(Promise.resolve(riyadh), false)
  await fetch()
  act(() => watch.mock.calls[0]?.[2](refusal))
  expect(result.current.gpsEnabled).toBe(false)
  await fetch()
  await fetch()
  expect([getCurrent.mock.calls.length, watch.mock.calls.length]).toEqual([2, 2])
})

test.each([
  [true, 1],
  [false, 0],
])('a screen made with %s speaks of the first refusal %i times, later only when forced', async (asks, first) => {
  const { result, fetch } = await openScreen(Promise.reject(refusal), asks)
  expect(result.current.gpsEnabled).toBe(false)
  expect(countDialogs()).toBe(first)
  await fetch()
  expect(countDialogs()).toBe(0)
  await fetch(true)
  expect(countDialogs()).toBe(1)
})

test.each(['unavailable', 'timeout'] as const)('after a press alone the customer hears of "%s"', async reason => {
  const { fetch } = await openScreen(Promise.reject(new PositionError(reason)))
  expect(countDialogs()).toBe(0)
  await fetch(true)
  expect(countDialogs()).toBe(1)
})

test('whoever presses again while the phone searches in vain hears of it once', async () => {
  const { fetch } = await openScreen(Promise.reject(refusal), false)
  const searches: (() => void)[] = []
  getCurrent.mockImplementation(
    () => new Promise((_, reject) => searches.push(() => reject(new PositionError('timeout')))),
  )
  for (let press = 0; press < 3; press++) await fetch(true)
  await act(async () => searches.forEach(end => end()))
  expect(countDialogs()).toBe(1)
})

test('a point without latitude is none', async () => {
  const { actions } = await openScreen(Promise.resolve({ ...riyadh, latitude: 0 }))
  expect(actions).toEqual([])
})
