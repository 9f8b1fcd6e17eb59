import { getLatinDigits } from '../i18n/numbers'

const MOBILE = /^(.{0,2})(.{0,3})(.*)$/

/** The groups in which a country reads its numbers; the last one takes the rest. */
function getGrouping(number: string, countryCode: string) {
  if (countryCode === 'SA') return MOBILE
  if (countryCode === 'BH') return /^(.{0,4})(.*)$/
  if (countryCode === 'AE') return getLatinDigits(number).startsWith('5') ? MOBILE : /^(.?)(.{0,3})(.*)$/
}

/** Groups a number for the eye, also while it is typed: "512345678" of Saudi Arabia reads "51-234-5678". */
export function formatTelephoneNumber(number: string, { countryCode }: { countryCode: string }) {
  const match = getGrouping(number, countryCode)?.exec(number)
  return match ? match.slice(1).filter(Boolean).join('-') : ''
}
