import { z } from 'zod'
import type { CountryCode } from '../app/types/countries'
import type { Coordinates } from '../app/types/location'
import { DEFAULT_LOCATION } from '../app/utils/location'
import { readPoint, readQuery, type Call } from './requests'
import { deliveryAreas } from './seed/branches'

const EARTH_RADIUS = 6_371_000

export function metresBetween(from: Coordinates, to: Coordinates) {
  const radians = (degrees: number) => (degrees * Math.PI) / 180
  const half = (a: number, b: number) => Math.sin(radians(b - a) / 2) ** 2
  const chord =
    half(from.latitude, to.latitude) +
    Math.cos(radians(from.latitude)) * Math.cos(radians(to.latitude)) * half(from.longitude, to.longitude)
  return 2 * EARTH_RADIUS * Math.asin(Math.sqrt(chord))
}

export const byDistance = (from: Coordinates) => (a: Coordinates, b: Coordinates) =>
  metresBetween(from, a) - metresBetween(from, b)

/** None for the very point that the app takes as long as it knows no other. */
export const findDeliveryArea = (point: Coordinates) =>
  metresBetween(DEFAULT_LOCATION, point) > 1
    ? deliveryAreas.find(area => metresBetween(area, point) <= area.radius)
    : undefined

const boxes: { country: CountryCode; south: number; north: number; west: number; east: number }[] = [
  { country: 'BH', south: 25.5, north: 26.4, west: 50.3, east: 50.9 },
  { country: 'AE', south: 22.6, north: 26.2, west: 51.5, east: 56.5 },
]

export function countryAt(point?: Coordinates): CountryCode {
  if (!point) return 'SA'
  const { latitude, longitude } = point
  const box = boxes.find(
    ({ south, north, west, east }) => latitude >= south && latitude <= north && longitude >= west && longitude <= east,
  )
  return box?.country ?? 'SA'
}

export const countryField = z.enum(['SA', 'BH', 'AE'])
const countryShape = z.object({ country: countryField.optional() })

/** The country that a request names, or the one its point lies in; Saudi Arabia without either. */
export const readCountry = (c: Call) => readQuery(c, countryShape).country ?? countryAt(readPoint(c))
