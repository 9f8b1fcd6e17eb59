import type { HuaweiCamera } from '../platform/HuaweiMap.types'
import type { MapInsets } from '../platform/MapView.types'
import type { Coordinates, MapSpan } from '../types/location'
import { screenHeight, screenWidth } from './layoutSizes'

/** The closest look at one point. */
export const DEFAULT_DELTAS: MapSpan = { latitudeDelta: 0.0005, longitudeDelta: 0.001 }
export const DEFAULT_DELIVERY_DELTAS: MapSpan = {
  latitudeDelta: 0.009,
  longitudeDelta: (0.009 * screenWidth) / screenHeight,
}
export const PICK_UP_DELTAS: MapSpan = { latitudeDelta: 0.05, longitudeDelta: 0.1 }

/** The zoom of a Huawei map that shows so many degrees. */
export const calculateZoomFromDelta = (delta: number) => Math.min(20, Math.max(6, Math.log2(360 / delta) + 3))

const isCramped = (visible: number, whole: number) => visible <= 0 || visible < 0.3 * whole

/** The camera of a Huawei map that has all the points in sight. */
export function calculateCameraPositionForMarkers(
  points: Coordinates[],
  padding: MapInsets,
  width = screenWidth,
  height = screenWidth,
): HuaweiCamera {
  const closest = calculateZoomFromDelta(DEFAULT_DELTAS.latitudeDelta)
  const [first] = points
  if (!first) return { target: { latitude: 0, longitude: 0 }, zoom: closest }
  if (points.length === 1) return { target: first, zoom: closest + 3 }

  const latitudes = points.map(point => point.latitude)
  const longitudes = points.map(point => point.longitude)
  const [south, north] = [Math.min(...latitudes), Math.max(...latitudes)]
  const [west, east] = [Math.min(...longitudes), Math.max(...longitudes)]
  const target = { latitude: (south + north) / 2, longitude: (west + east) / 2 }

  const visibleWidth = width - padding.left - padding.right
  const visibleHeight = height - padding.top - padding.bottom
  if (isCramped(visibleWidth, width) || isCramped(visibleHeight, height)) {
    const span = Math.max(0.01, 2.5 * Math.max(north - south, east - west))
    return { target, zoom: Math.max(12, calculateZoomFromDelta(span)) }
  }
  const span = Math.max(((north - south) * height) / visibleHeight, ((east - west) * width) / visibleWidth)
  return { target, zoom: calculateZoomFromDelta(Math.max(0.001, 1.1 * span)) }
}

/** The middle between the customer and a place so many metres away, and the degrees that show both. */
export const getMapsViewCenterCoordinates = (
  latitude: number,
  longitude: number,
  other?: Coordinates & { distance?: number },
) => ({
  latitude: other ? (latitude + other.latitude) / 2 : latitude,
  longitude: other ? (longitude + other.longitude) / 2 : longitude,
  delta: other?.distance ? other.distance / 20_000 : 0.02,
})
