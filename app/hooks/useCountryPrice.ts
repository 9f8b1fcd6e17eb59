import { useSelector } from 'react-redux'
import { getMoneyCountry } from '../selectors/countries'
import type { Locale } from '../types/languages'
import { formatMoney } from '../utils/money'

/** An amount as the chosen country writes it, unless another one is named. */
export function useCountryPrice(
  amount: number | undefined,
  locale: Locale,
  hideCurrency = false,
  countryCode?: string,
) {
  const country = useSelector(getMoneyCountry)
  return formatMoney(amount, hideCurrency, locale, countryCode ?? country)
}
