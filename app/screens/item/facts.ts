import { useMemo } from 'react'
import { shallowEqual, useSelector } from 'react-redux'
import type { NutritionFact } from '../../components/item/NutritionFacts'
import { useTranslateText } from '../../contexts/locale'
import { getTranslatedCalories } from '../../i18n/nutrition'
import { getNutritionalInformationTranslations } from '../../selectors/configuration'
import { getNonBasketLineOptions } from '../../selectors/itemOptions'
import type { RootState } from '../../state/rootReducer'
import type { Product } from '../../types/catalogue'
import { getAllergenLabels, getDynamicAllergensWithOptions } from '../../utils/allergens'
import { getOptionCalories } from '../../utils/itemOptions'
import { combineNutritionInformationWithOptions } from '../../utils/nutrition'

// What a dish is made of, as it is configured. Each part of a page asks by itself, so that a tap on an option draws only
// what depends on it.

const getCaloriesOfChoices = (state: RootState) => getOptionCalories(getNonBasketLineOptions(state))

export const useCombinedCalories = ({ calories }: Product) => (calories ?? 0) + useSelector(getCaloriesOfChoices)

/** The rows of the dish, and one for each choice, the defaults included. */
export function useCombinedNutritionalInfo({ nutritionalInformation, options }: Product) {
  const configured = useSelector(getNonBasketLineOptions)
  return useMemo(
    (): NutritionFact[] => [
      ...(nutritionalInformation ?? []),
      ...combineNutritionInformationWithOptions(configured.length > 0 ? configured : options),
    ],
    [nutritionalInformation, options, configured],
  )
}

/** Of what is sold: a variation may contain what the dish it belongs to doesn't. */
export const useAllergenData = (product: Product) =>
  useSelector((state: RootState) => {
    const { options, allergenInformation } = product
    const configured = getNonBasketLineOptions(state)
    return getAllergenLabels(getDynamicAllergensWithOptions(options ?? [], configured, product, allergenInformation))
  }, shallowEqual)

/** "kcal", unless the server names another unit. */
export function useCaloriesUnit() {
  const { t, locale } = useTranslateText()
  return getTranslatedCalories(useSelector(getNutritionalInformationTranslations), locale) || t('itemScreen.kCalories')
}
