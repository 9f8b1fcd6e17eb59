/*
 * Feeds the same nutrition panel from one of two sources: the configured dish or the choices made
 * in a combo. The split into two components lets each call just the hooks it needs, since a hook
 * may not be called in only one branch of a component.
 */
import { useSelector } from 'react-redux'
import { NutritionFacts } from '../../../components/item/NutritionFacts'
import { getComboChoicesNutritionalInfo } from '../../../selectors/comboSections'
import type { Product } from '../../../types/catalogue'
import { useCaloriesUnit, useCombinedCalories, useCombinedNutritionalInfo } from '../facts'

type Props = { product: Product; isProductCombo: boolean; onOpen: () => void }

/** Of the dish as it is configured, or of what was chosen in a combo. */
export const Nutrition = ({ isProductCombo, ...props }: Props) =>
  isProductCombo ? <ComboNutrition onOpen={props.onOpen} /> : <DishNutrition {...props} />

/**
 * Calories and nutritional values both come from hooks that take the product, so they are worked
 * out for the same variation.
 */
function DishNutrition({ product, onOpen }: Omit<Props, 'isProductCombo'>) {
  return (
    <NutritionFacts
      calories={useCombinedCalories(product)}
      unit={useCaloriesUnit()}
      nutritionalInfo={useCombinedNutritionalInfo(product)}
      onOpen={onOpen}
    />
  )
}

/**
 * No product is needed here: total and list both come from the combo choices in the store, in a
 * single read.
 */
function ComboNutrition({ onOpen }: Pick<Props, 'onOpen'>) {
  const { totalCalories, comboProducts } = useSelector(getComboChoicesNutritionalInfo)
  return (
    <NutritionFacts calories={totalCalories} unit={useCaloriesUnit()} nutritionalInfo={comboProducts} onOpen={onOpen} />
  )
}
