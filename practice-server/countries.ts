import type { CountryCode } from '../app/types/countries'

type Country = {
  /** Every country sells the same menu at the same numbers, under ids of its own: those of the dishes and this. */
  idShift: number
  vatPercent: number
  currency: string
  decimals: number
  /** Where a point is taken for one of this country. All the rest is Saudi Arabia. */
  box?: { south: number; north: number; west: number; east: number }
}

export const countries: Record<CountryCode, Country> = {
  SA: { idShift: 0, vatPercent: 15, currency: 'SAR', decimals: 2 },
  AE: {
    idShift: 1000,
    vatPercent: 5,
    currency: 'AED',
    decimals: 2,
    box: { south: 22.6, north: 26.2, west: 51.5, east: 56.5 },
  },
  BH: {
    idShift: 2000,
    vatPercent: 10,
    currency: 'BHD',
    decimals: 3,
    box: { south: 25.5, north: 26.4, west: 50.3, east: 50.9 },
  },
}

export const countryCodes = Object.keys(countries) as CountryCode[]

/** The country of a product follows from its id. */
export const countryOfId = (id: number) =>
  countryCodes.find(code => countries[code].idShift === id - (id % 1000)) ?? 'SA'
