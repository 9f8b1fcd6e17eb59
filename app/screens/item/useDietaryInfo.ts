import { useSelector } from 'react-redux'
import { isShowCalorieBurnTimeEnabled } from '../../selectors/configuration'
import { getCountry } from '../../selectors/countries'
import type { Product } from '../../types/catalogue'
import { HIGHEST_SALT } from '../../utils/catalogue'

/** How long it takes to burn the dish, and whether it is marked as salty. */
export function useDietaryInfo({ calorieBurnTime, sodium }: Product) {
  const isEnabled = !!useSelector(isShowCalorieBurnTimeEnabled)
  const isSaudi = useSelector(getCountry) === 'SA'
  const burnTime = calorieBurnTime ?? 0
  const showSaltIcon = isSaudi && (sodium ?? 0) > HIGHEST_SALT
  return { burnTime, showSaltIcon, isShown: isEnabled && isSaudi && (burnTime > 0 || showSaltIcon), isEnabled }
}
