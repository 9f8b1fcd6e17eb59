const arabicDigits = '٠١٢٣٤٥٦٧٨٩'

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
