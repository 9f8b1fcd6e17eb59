import { getLocalisedNumber } from '../i18n/numbers'
import { translate } from '../i18n/translate'
import type { Locale } from '../types/languages'
import { DEFAULT_COUNTRY, findCountry } from './countries'

/** `currencySymbol` stands beside the amount, or is empty. */
export type MoneyText = { amount: string; currencySymbol: string }

export const precisionForCountryCode = (countryCode?: string) => (findCountry(countryCode) ?? DEFAULT_COUNTRY).decimals

/** Minor units to major ones, where a number is wanted: by analytics, by wallets. For a text there is `formatMoney`. */
export const convertMoney = (amount: number | null | undefined, countryCode?: string) =>
  amount ? amount / 10 ** precisionForCountryCode(countryCode) : 0

export function formatMoney(
  amount: number | null | undefined,
  hideCurrency: boolean,
  locale: Locale,
  countryCode?: string,
): MoneyText {
  const precision = precisionForCountryCode(countryCode)
  const minorUnits = roundMinorUnits(Math.abs(amount || 0))
  const digits = String(minorUnits).padStart(precision + 1, '0')
  const whole = digits.slice(0, -precision).replace(/\B(?=(\d{3})+$)/g, ',')
  const sign = amount && amount < 0 && minorUnits > 0 ? '-' : ''
  return {
    // In Arabic only digits and the point survive, so the sign stays outside.
    amount: sign + getLocalisedNumber(`${whole}.${digits.slice(-precision)}`, locale),
    currencySymbol: hideCurrency ? '' : getCurrencySymbol(countryCode, locale),
  }
}

/** Discounts in percent leave fractions, and sums of them carry binary noise: 2.4999999999999996 is meant as 2.5. */
const roundMinorUnits = (amount: number) => Math.round(Number(amount.toPrecision(15)))

function getCurrencySymbol(countryCode: string | undefined, locale: Locale) {
  const country = countryCode ? findCountry(countryCode) : DEFAULT_COUNTRY
  if (!country) return ''
  return country.currencyTextKey ? translate(country.currencyTextKey, { locale }) : '﷼'
}

/** Splits the VAT out of a price that includes it. `vatPercent` is a whole number such as 15. */
export function getTaxedTotals(amount: number, vatPercent = 0) {
  const vat = Math.round(amount * (vatPercent / (100 + vatPercent)))
  return { value: amount - vat, vat, total: amount }
}
