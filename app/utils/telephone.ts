import { getLatinDigits } from '../i18n/numbers'
import type { CountryCode } from '../types/countries'

const MOBILE = /^(.{0,2})(.{0,3})(.*)$/

/** The groups in which a country reads its numbers; the last one takes the rest. */
const groupings: Record<CountryCode, (number: string) => RegExp> = {
  SA: () => MOBILE,
  BH: () => /^(.{0,4})(.*)$/,
  AE: number => (getLatinDigits(number).startsWith('5') ? MOBILE : /^(.?)(.{0,3})(.*)$/),
}

/** Groups a number for the eye, also while it is typed: "512345678" of Saudi Arabia reads "51-234-5678". */
export function formatTelephoneNumber(number: string, { countryCode }: { countryCode: CountryCode }) {
  return groupings[countryCode](number).exec(number)?.slice(1).filter(Boolean).join('-') ?? ''
}
