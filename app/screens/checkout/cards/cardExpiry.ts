import { getLatinDigits } from '../../../i18n/numbers'

/** The month and the year of what stands in the field. A single 5 can only mean May, and 2031 is 31. */
export function readExpiry(text: string) {
  const digits = getLatinDigits(text).replace(/\D/g, '')
  const month = digits.slice(0, 2)
  return {
    expiresMonth: /^[2-9]$/.test(month) ? `0${month}` : month,
    expiresYear: digits
      .slice(2)
      .replace(/^20(?=\d)/, '')
      .slice(0, 2),
  }
}

/** The slash comes by itself behind the month, but not back while the customer erases it. */
export function showExpiry({ expiresMonth, expiresYear }: ReturnType<typeof readExpiry>, isErasing: boolean) {
  const hasSlash = expiresYear !== '' || (expiresMonth.length === 2 && !isErasing)
  return expiresMonth + (hasSlash ? '/' : '') + expiresYear
}
