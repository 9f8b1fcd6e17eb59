import type { MapInsets } from '../platform/MapView.types'
import { calculateCameraPositionForMarkers, calculateZoomFromDelta, getMapsViewCenterCoordinates } from './mapView'

const noPadding: MapInsets = { top: 0, bottom: 0, left: 0, right: 0 }
const riyadh = { latitude: 24.7, longitude: 46.6 }
const north = { latitude: 24.71, longitude: 46.6 }
const far = { latitude: 34.7, longitude: 66.6 }

it.each([
  [0.0001, 20],
  [0.009, 18.29],
  [0.05, 15.81],
  [10, 8.17],
  [360, 6],
])('shows %s degrees at zoom %s', (delta, zoom) => {
  expect(calculateZoomFromDelta(delta)).toBeCloseTo(zoom, 2)
})

it('looks closely at one point, and at the sea without any', () => {
  expect(calculateCameraPositionForMarkers([], noPadding)).toEqual({ target: { latitude: 0, longitude: 0 }, zoom: 20 })
  expect(calculateCameraPositionForMarkers([riyadh], noPadding)).toEqual({ target: riyadh, zoom: 23 })
})

it.each([
  ['two near points, with a small margin', [riyadh, north], noPadding, 17.998],
  ['the same behind controls that take half the height', [riyadh, north], { ...noPadding, bottom: 200 }, 16.998],
  ['far points', [riyadh, far], noPadding, calculateZoomFromDelta(22)],
  ['far points where controls leave hardly a view', [riyadh, far], { ...noPadding, left: 200, right: 90 }, 12],
  ['near points where controls leave no view at all', [riyadh, north], { ...noPadding, top: 500 }, 16.814],
])('frames %s', (_, points, padding, zoom) => {
  const camera = calculateCameraPositionForMarkers(points, padding, 400, 400)
  expect(camera.zoom).toBeCloseTo(zoom, 2)
})

it('puts the middle of the points in the middle, whatever their order', () => {
  const { target } = calculateCameraPositionForMarkers([far, north, riyadh], noPadding, 400, 400)
  expect(target.latitude).toBeCloseTo(29.7)
  expect(target.longitude).toBeCloseTo(56.6)
})

it('looks between the customer and a branch', () => {
  expect(getMapsViewCenterCoordinates(24, 46)).toEqual({ latitude: 24, longitude: 46, delta: 0.02 })
  const branch = { latitude: 25, longitude: 47, distance: 5000 }
  expect(getMapsViewCenterCoordinates(24, 46, branch)).toEqual({ latitude: 24.5, longitude: 46.5, delta: 0.25 })
  expect(getMapsViewCenterCoordinates(24, 46, { ...branch, distance: undefined }).delta).toBe(0.02)
})
