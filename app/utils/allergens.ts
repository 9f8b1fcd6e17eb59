import type { TextKey } from '../i18n/translate'
import type { Allergens, Product, ProductOption, SelectedOption } from '../types/catalogue'
import { getDefaultAndSelectedOptions, getSelectedOptionsWithChoice } from './itemOptions'

export type AllergenLabel = {
  name: TextKey
  /** The name of the drawing. */
  icon: `${'Gluten' | 'Crustaceans' | 'Sesame' | 'Soy' | 'Egg' | 'Fish' | 'Milk' | 'Mustard'}Icon`
  size: number
}

/** In the order of the guide. */
export const allergenLabels: Readonly<Record<string, AllergenLabel>> = {
  milk: { name: 'allergens.milk', icon: 'MilkIcon', size: 20 },
  gluten: { name: 'allergens.gluten', icon: 'GlutenIcon', size: 20 },
  sesame: { name: 'allergens.sesame', icon: 'SesameIcon', size: 15 },
  mustard: { name: 'allergens.mustard', icon: 'MustardIcon', size: 20 },
  egg: { name: 'allergens.egg', icon: 'EggIcon', size: 20 },
  fish: { name: 'allergens.fish', icon: 'FishIcon', size: 23 },
  shellfish: { name: 'allergens.crustaceans', icon: 'CrustaceansIcon', size: 20 },
  soy: { name: 'allergens.soy', icon: 'SoyIcon', size: 20 },
} satisfies Record<keyof Allergens, AllergenLabel>

/** What a product contains, ready to be drawn. */
export const getAllergenLabels = (allergens: Allergens | undefined) =>
  Object.entries(allergens ?? {}).flatMap(([name, answer]) => (answer === 'true' && allergenLabels[name]) || [])

/** A choice can only turn an answer that was "false" into "true". */
export function getDynamicAllergens(chosen: SelectedOption[], product: Product, base: Allergens | undefined) {
  if (!base) return undefined
  const choices = chosen.flatMap(({ option, choices: { choiceId } }) => {
    const offered = product.options.find(({ id }) => id === option.optionId)?.choices
    return offered?.find(({ id }) => id === choiceId) ?? []
  })
  const isFree = new Set(Object.entries(base).flatMap(([name, answer]) => (answer === 'false' ? name : [])))
  const added = choices
    .flatMap(({ allergenInformation }) => Object.entries(allergenInformation ?? {}))
    .filter(([name, answer]) => answer === 'true' && isFree.has(name))
  return { ...product.allergenInformation, ...Object.fromEntries(added) }
}

/** The allergens of a product as it is configured. */
export function getDynamicAllergensWithOptions(
  productOptions: ProductOption[],
  lineOptions: ProductOption[],
  product: Product,
  base: Allergens | undefined,
) {
  const chosen = getDefaultAndSelectedOptions(
    getSelectedOptionsWithChoice(lineOptions, true),
    getSelectedOptionsWithChoice(productOptions),
  )
  return productOptions.length > 0 && chosen.length > 0 ? getDynamicAllergens(chosen, product, base) : base
}
