import { useSelector } from 'react-redux'
import { isShowCalorieBurnTimeEnabled } from '../../selectors/configuration'
import { getChosenCountry } from '../../selectors/countries'
import type { Product } from '../../types/catalogue'
import { HIGHEST_SALT } from '../../utils/catalogue'

/** How long it takes to burn the dish, and whether it is marked as salty. */
export function useDietaryInfo({ calorieBurnTime, sodium }: Product) {
  const isEnabled = !!useSelector(isShowCalorieBurnTimeEnabled)
  const hasInfo = !!useSelector(getChosenCountry)?.hasDietaryInfo
  const burnTime = calorieBurnTime ?? 0
  const showSaltIcon = hasInfo && (sodium ?? 0) > HIGHEST_SALT
  return { burnTime, showSaltIcon, isShown: isEnabled && hasInfo && (burnTime > 0 || showSaltIcon), isEnabled }
}
