import type { Translator } from '../i18n/translate'
import type { PositionRequest, PositionWatch } from '../platform/position.types'
import type { Coordinates, DeliveryAvailability } from '../types/location'

/** Stands for "no real position yet": a point in Saudi Arabia outside every delivery area. */
export const DEFAULT_LOCATION: Coordinates = { latitude: 21.816269, longitude: 42.675457 }
/** Riyadh, where most customers are. */
export const SAUDI_ARABIA_DELIVERY_RANGE_COORDINATES: Coordinates = { latitude: 24.7095634, longitude: 46.6732543 }

/** The bare point of a branch, a saved place or a position. */
export const toCoordinates = ({ latitude, longitude }: Coordinates): Coordinates => ({ latitude, longitude })

const toMicrodegrees = (degrees: number) => Math.round(degrees * 1_000_000)

/** Whether both are the same spot: a map gives back a point that is off by a hair. */
export const isSamePlace = (one: Coordinates | undefined, other: Coordinates | undefined) =>
  one !== undefined &&
  other !== undefined &&
  toMicrodegrees(one.latitude) === toMicrodegrees(other.latitude) &&
  toMicrodegrees(one.longitude) === toMicrodegrees(other.longitude)

export const checkIfDefaultLocation = (point: Coordinates | undefined) => isSamePlace(point, DEFAULT_LOCATION)

const EARTH_RADIUS = 6_371_000

const toRadians = (degrees: number) => (degrees * Math.PI) / 180

/** Metres, as the crow flies. */
export function calculateDistance(from: Coordinates, to: Coordinates) {
  const height = Math.sin(toRadians(to.latitude - from.latitude) / 2) ** 2
  const width = Math.sin(toRadians(to.longitude - from.longitude) / 2) ** 2
  const haversine = height + Math.cos(toRadians(from.latitude)) * Math.cos(toRadians(to.latitude)) * width
  return EARTH_RADIUS * 2 * Math.atan2(Math.sqrt(haversine), Math.sqrt(1 - haversine))
}

/** Metres that a map may be off by when it gives back its middle. */
const MAP_TOLERANCE = 20

export const isSameOnMap = (one: Coordinates, other: Coordinates) => calculateDistance(one, other) <= MAP_TOLERANCE

/** Kilometres with one decimal; empty where no distance is known. */
export const roundDistance = (metres: number | undefined) => (metres ? (metres / 1000).toFixed(1) : '')

/** How the phone's position is asked for and watched: times in milliseconds, the distance in metres. */
export const GEO_LOCATION_CONFIG = {
  highAccuracy: false,
  timeout: 25_000,
  interval: 10_000,
  distance: 800,
} satisfies PositionRequest & PositionWatch

export const DELIVERY_AVAILABILITY = {
  NO_BRANCH: 'no_open_branches',
  AVAILABLE: 'available',
  UNAVAILABLE: 'unavailable',
} as const satisfies Record<string, DeliveryAvailability['status']>

/** The address line of the delivery card. `details` is what the server says of the chosen point. */
export function getAddressText(
  t: Translator,
  location: Coordinates | undefined,
  { isCalculating, isDefault, details }: { isCalculating: boolean; isDefault: boolean; details: string },
) {
  if (!location) return t('locationScreen.addressNotSelected')
  if (isCalculating) return t('locationScreen.calculating')
  return isDefault ? t('locationScreen.defaultLocation') : details
}
