// Heavy: it brings the telephone library. What loads first must not import it.
import { parsePhoneNumberFromString } from 'libphonenumber-js'
import { settings } from '../platform/settings'

function getCountryOfNumber(number: string) {
  if (/966\d{9}/.test(number)) return 'SA'
  if (/973\d{8}/.test(number)) return 'BH'
  if (/971\d{8}/.test(number)) return 'AE'
  return 'SA'
}

/** A number within a country is shorter than this and goes into the link as it is. */
const SHORTEST_INTERNATIONAL = 11

/** Opens a chat with a driver or runner, whose number comes from the server in whatever form. */
export function getWhatsAppUrl(number: string) {
  const international =
    number.length >= SHORTEST_INTERNATIONAL && parsePhoneNumberFromString(number, getCountryOfNumber(number))?.number
  return `${settings.WHATSAPP_CHAT_ADDRESS}${international || number}`
}
