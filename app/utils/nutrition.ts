import type { ProductOption } from '../types/catalogue'
import { isChoiceChosen } from './itemOptions'

/** The rows that the choices of a product add to its table of nutrition. */
export const combineNutritionInformationWithOptions = (options?: ProductOption[]) =>
  (options ?? [])
    .flatMap(option => option.choices.filter(choice => isChoiceChosen(option, choice) && choice.calories !== 0))
    .map(({ name, calories }) => ({ name, calories, quantity: 1 }))
