// Heavy: it brings the telephone library. What loads first must not import it.
import { parsePhoneNumberFromString } from 'libphonenumber-js'
import { settings } from '../platform/settings'
import { DEFAULT_COUNTRY, ORDERED_COUNTRIES } from './countries'

const getCountryOfNumber = (number: string) =>
  ORDERED_COUNTRIES.find(({ countryCallingCode, mobileDigits }) =>
    new RegExp(`${countryCallingCode}\\d{${mobileDigits}}`).test(number),
  ) ?? DEFAULT_COUNTRY

/** A number within a country is shorter than this and goes into the link as it is. */
const SHORTEST_INTERNATIONAL = 11

/** Opens a chat with a driver or runner, whose number comes from the server in whatever form. */
export function getWhatsAppUrl(number: string) {
  const international =
    number.length >= SHORTEST_INTERNATIONAL &&
    parsePhoneNumberFromString(number, getCountryOfNumber(number).countryCode)?.number
  return `${settings.WHATSAPP_CHAT_ADDRESS}${international || number}`
}
