import type { MapHandle } from '../platform/MapView.types'
import { takeMapSnapshot } from './mapSnapshot'

const region = { latitude: 24.7, longitude: 46.6, latitudeDelta: 0.01, longitudeDelta: 0.01 }

const makeMap = (takeSnapshot: MapHandle['takeSnapshot']): MapHandle => ({
  animateToRegion: jest.fn(),
  fitToMarkers: jest.fn(),
  takeSnapshot,
})

beforeEach(() => jest.useFakeTimers())

it('takes a picture of the region once the map has settled', async () => {
  const map = makeMap(async () => 'file:map.png')
  const callback = jest.fn()
  takeMapSnapshot({ ...region, mapviewRef: { current: map }, callback })
  expect(map.animateToRegion).toHaveBeenCalledWith(region, expect.any(Number))
  await jest.advanceTimersByTimeAsync(799)
  expect(callback).not.toHaveBeenCalled()
  await jest.advanceTimersByTimeAsync(1)
  expect(callback).toHaveBeenCalledWith('file:map.png')
})

it('photographs what is shown at once, as it is', async () => {
  const map = makeMap(async ({ region: asked }) => (asked ? 'moved.png' : 'shown.png'))
  const callback = jest.fn()
  takeMapSnapshot({ ...region, isShown: true, mapviewRef: { current: map }, callback })
  await jest.advanceTimersByTimeAsync(0)
  expect(callback).toHaveBeenCalledWith('shown.png')
  expect(map.animateToRegion).not.toHaveBeenCalled()
})

it('goes on without a picture when the map is gone, fails or keeps silent', async () => {
  const callback = jest.fn()
  const mapviewRef: { current: MapHandle | null } = { current: makeMap(async () => 'file:map.png') }
  takeMapSnapshot({ ...region, mapviewRef, callback })
  mapviewRef.current = null
  takeMapSnapshot({ ...region, mapviewRef: { current: makeMap(() => Promise.reject(new Error())) }, callback })
  takeMapSnapshot({ ...region, mapviewRef: { current: makeMap(() => new Promise(() => {})) }, callback })
  await jest.runAllTimersAsync()
  expect(callback.mock.calls).toEqual([[''], [''], ['']])
})

it('can be called off, and does nothing without a map', async () => {
  const callback = jest.fn()
  const cancel = takeMapSnapshot({ ...region, mapviewRef: { current: makeMap(async () => 'file:map.png') }, callback })
  cancel?.()
  expect(takeMapSnapshot({ ...region, mapviewRef: { current: null }, callback })).toBeUndefined()
  await jest.runAllTimersAsync()
  expect(callback).not.toHaveBeenCalled()
})
