import { z } from 'zod'
import type { CountryCode } from '../app/types/countries'
import type { Coordinates } from '../app/types/location'
import { calculateDistance, checkIfDefaultLocation } from '../app/utils/location'
import { readPoint, readQuery, type Call } from './requests'
import { deliveryAreas } from './seed/branches'

export const byDistance = (from: Coordinates) => (a: Coordinates, b: Coordinates) =>
  calculateDistance(from, a) - calculateDistance(from, b)

/** None for the very point that the app takes as long as it knows no other. */
export const findDeliveryArea = (point: Coordinates) =>
  checkIfDefaultLocation(point) ? undefined : deliveryAreas.find(area => calculateDistance(area, point) <= area.radius)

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
