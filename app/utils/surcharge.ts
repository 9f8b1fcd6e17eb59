import type { Locale } from '../types/languages'
import { formatMoney } from './money'

/** What a choice costs on top, as it stands behind its name; empty where it is free. */
export const getSurchargeText = (amount: number | undefined, locale: Locale, countryCode: string | undefined) =>
  amount ? `(+${formatMoney(amount, true, locale, countryCode).amount})` : ''
