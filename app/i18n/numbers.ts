const arabicDigits = '٠١٢٣٤٥٦٧٨٩'

/** What was typed with the digits of an Arabic or Persian keyboard, in those that the server and the schemas read. */
export const getLatinDigits = (text: string) =>
  text.replace(/[٠-٩۰-۹]/g, digit => String((digit.charCodeAt(0) - (digit < '۰' ? 0x660 : 0x6f0)) % 10))

/**
 * A number as the customer reads it; an absent one is empty, 0 is not. In Arabic only digits and the point are left:
 * localise the parts of "75:03" one by one.
 */
export function getLocalisedNumber(value: number | string | null | undefined, locale: string) {
  if (value === null || value === undefined || Number.isNaN(value)) return ''
  const text = String(value)
  if (locale !== 'ar') return text
  return text.replace(/[^\d.]/g, '').replace(/\d/g, digit => arabicDigits[Number(digit)] ?? '')
}
