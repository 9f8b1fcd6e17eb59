import { z } from 'zod'
import type { CountryCode } from '../app/types/countries'
import type { Coordinates } from '../app/types/location'
import { calculateDistance, checkIfDefaultLocation } from '../app/utils/location'
import { countries, countryCodes } from './countries'
import { readPoint, readQuery, type Call } from './requests'
import { deliveryAreas } from './seed/branches'

export const byDistance = (from: Coordinates) => (a: Coordinates, b: Coordinates) =>
  calculateDistance(from, a) - calculateDistance(from, b)

/** None for the very point that the app takes as long as it knows no other. */
export const findDeliveryArea = (point: Coordinates) =>
  checkIfDefaultLocation(point) ? undefined : deliveryAreas.find(area => calculateDistance(area, point) <= area.radius)

export function countryAt(point?: Coordinates): CountryCode {
  if (!point) return 'SA'
  const { latitude, longitude } = point
  const isAround = ({ box }: (typeof countries)[CountryCode]) =>
    !!box && latitude >= box.south && latitude <= box.north && longitude >= box.west && longitude <= box.east
  return countryCodes.find(code => isAround(countries[code])) ?? 'SA'
}

export const countryField = z.enum(countryCodes)
const countryShape = z.object({ country: countryField.optional() })

/** The country that a request names, or the one its point lies in; Saudi Arabia without either. */
export const readCountry = (c: Call) => readQuery(c, countryShape).country ?? countryAt(readPoint(c))
