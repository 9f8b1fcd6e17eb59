import type { OptionChoice, ProductOption } from '../types/catalogue'

/** The default counts until another choice of its option is picked. */
const isChosen = (choice: OptionChoice) => choice.selected ?? choice.default

/** The rows that the choices of a product add to its table of nutrition. */
export const combineNutritionInformationWithOptions = (options: ProductOption[] = []) =>
  options
    .flatMap(({ choices }) => choices.filter(choice => isChosen(choice) && choice.calories !== 0))
    .map(({ name, calories }) => ({ name, calories, quantity: 1 }))
