import { act, render } from '@testing-library/react-native'
import { createSurroundings } from '../../../testing/surroundings'
import { DriverMap } from './DriverMap'

const mockFit = jest.fn()
let mockStart: import('../../../types/location').MapRegion | undefined
jest.mock('../../../platform/MapView', () => {
  const { useEffect, useImperativeHandle } = jest.requireActual<typeof import('react')>('react')
  const MapView = ({ ref, initialRegion, onReady }: import('../../../platform/MapView.types').MapViewProps) => {
    mockStart = initialRegion
    useImperativeHandle(ref, () => ({ fitToMarkers: mockFit, animateToRegion: jest.fn(), takeSnapshot: jest.fn() }))
    // eslint-disable-next-line react-hooks/exhaustive-deps -- a map is ready once
    useEffect(() => onReady?.(), [])
    return null
  }
  return { MapView, MapMarker: () => null }
})

const at = (latitude: number, longitude: number) => ({
  fullName: 'Khalid',
  telephone: '',
  vehicle: { make: 'Van' },
  latitude,
  longitude,
  order: { latitude: 24.7, longitude: 46.7 },
})

beforeEach(() => {
  jest.useFakeTimers()
  mockFit.mockClear()
})
afterEach(() => jest.useRealTimers())

const settle = () => act(() => jest.advanceTimersByTimeAsync(2000))

test('the map that grows in its ticket stays where it was moved until the driver goes on', async () => {
  const { wrapper, actions } = createSurroundings()
  const draw = (isExpanded: boolean, place: ReturnType<typeof at>) => (
    <DriverMap driverStatus={place} isExpanded={isExpanded} orderId={7} />
  )
  const { rerender } = render(draw(false, at(1, 1)), { wrapper })
  await settle()
  expect([mockFit.mock.calls.length, actions]).toEqual([0, []])

  const steps = [
    { isExpanded: false, place: at(1, 2), fits: 1, reports: 0 },
    { isExpanded: true, place: at(1, 2), fits: 2, reports: 1 },
    { isExpanded: true, place: at(2, 2), fits: 2, reports: 1 },
    { isExpanded: true, place: at(3, 3), fits: 3, reports: 2 },
    { isExpanded: false, place: at(3, 3), fits: 4, reports: 3 },
  ]
  for (const { isExpanded, place, fits, reports } of steps) {
    rerender(draw(isExpanded, place))
    await settle()
    expect([mockFit.mock.calls.length, actions.length]).toEqual([fits, reports])
  }
  expect(actions.map(({ type }) => type)).toEqual([
    'EXPAND_DRIVER_TRACKING_MAP',
    'EXPAND_DRIVER_TRACKING_MAP',
    'CLOSE_DRIVER_TRACKING_MAP',
  ])
  expect(mockFit).toHaveBeenLastCalledWith(['driver-marker', 'driver_marker'], expect.anything())
})

test('a map of its own follows every new position and reports nothing', async () => {
  const { wrapper, actions } = createSurroundings()
  const { rerender } = render(<DriverMap driverStatus={at(1, 1)} isExpanded />, { wrapper })
  await settle()
  rerender(<DriverMap driverStatus={at(1, 2)} isExpanded />)
  await settle()
  expect([mockFit.mock.calls.length, actions]).toEqual([1, []])
})

test.each([true, false])('the map opens with driver and door in sight (large: %s)', isExpanded => {
  const driver = at(24.72, 46.69)
  render(<DriverMap driverStatus={driver} isExpanded={isExpanded} />, createSurroundings())
  for (const { latitude, longitude } of [driver, driver.order]) {
    expect(Math.abs(latitude - mockStart!.latitude)).toBeLessThan(mockStart!.latitudeDelta / 2)
    expect(Math.abs(longitude - mockStart!.longitude)).toBeLessThan(mockStart!.longitudeDelta / 2)
  }
})
