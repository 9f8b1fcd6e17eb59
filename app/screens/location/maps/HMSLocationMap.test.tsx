/*
 * Checks that a zoom survives being kept as a span, and that a move by hand is reported without
 * the map being given another camera. The map itself is mocked: it draws nothing and leaves its
 * latest props in mockMap, through which the test plays the part of the phone.
 */
import { act, render } from '@testing-library/react-native'
import { useLocation } from '../../../components/root/useLocation'
import { LocationContext } from '../../../contexts/location'
import type { HuaweiMapProps } from '../../../platform/HuaweiMap.types'
import { atOlaya, inRiyadh } from '../../../testing/places'
import { createSurroundings } from '../../../testing/surroundings'
import { getSpan, getZoom, HMSLocationMap } from './HMSLocationMap'

/**
 * Jest lifts jest.mock above this line and lets its factory use outer variables only if their
 * names begin with "mock". The object is touched when the map renders, by which time it exists.
 */
const mockMap: { props?: HuaweiMapProps } = {}
jest.mock('../../../platform/HuaweiMap', () => ({
  HuaweiMap: (props: HuaweiMapProps) => {
    mockMap.props = props
    return null
  },
  HuaweiMarker: () => null,
}))
jest.mock('../../../components/maps/useHuaweiMapKit', () => ({ useHuaweiMapKit: () => true }))

// Zoom 12, for one, is kept as 360 / 2^6 = 5.625 degrees and must come back as 12.
test.each([9, 12, 15, 21.3, 23])('zoom %d is found again from the span that is kept of it', zoom => {
  expect(getZoom(getSpan(zoom))).toBeCloseTo(zoom)
})

test("the customer's own zoom and place stay, and each move is told", () => {
  const { wrapper: Surroundings } = createSurroundings()
  const onMoving = jest.fn()
  const onChangeLocation = jest.fn()
  function Screen() {
    return (
      <LocationContext value={{ ...useLocation(), gpsEnabled: true }}>
        <HMSLocationMap
          mapRef={{ current: null }}
          orderingFlow="delivery"
          onMoving={onMoving}
          onChangeLocation={onChangeLocation}
          requestGPSPermission={jest.fn()}
          onManualSearch={jest.fn()}
          onLocate={jest.fn()}
          customerLocation={atOlaya}
          userShouldSeeSavedLocations={false}
          savedLocations={[]}
          setMapLoaded={jest.fn()}
        />
      </LocationContext>
    )
  }
  render(<Screen />, { wrapper: Surroundings })
  const start = mockMap.props?.camera
  expect(start).toEqual({ target: atOlaya, zoom: expect.closeTo(21.29, 2) as number })
  act(() => mockMap.props?.onCameraMove?.({ target: inRiyadh }))
  expect(onMoving).toHaveBeenCalledWith(inRiyadh)
  act(() => mockMap.props?.onCameraIdle?.({ target: inRiyadh, zoom: 15 }))
  expect(onChangeLocation).toHaveBeenCalledWith(inRiyadh)
  // toBe asks for the very same object. Zoom 15 differs from the zoom at the start, so settle
  // stores a new span, and the camera must not follow it.
  expect(mockMap.props?.camera).toBe(start)
})
