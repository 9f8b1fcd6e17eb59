import type { OptionChoice, ProductOption, SelectedOption } from '../types/catalogue'
import type { CartItem } from '../types/groupOrders'
import type { Locale } from '../types/languages'
import type { OrderItem } from '../types/orders'
import { sum } from './sum'
import { getSurchargeText } from './surcharge'

const isPicked = (choice: OptionChoice) => !!choice.selected && !choice.default
const isUntouchedDefault = (choice: OptionChoice) => !choice.selected && choice.default

/** What the customer sees as chosen: the default, too, until another choice of its option is. */
export const isChoiceChosen = ({ choices }: Pick<ProductOption, 'choices'>, choice: OptionChoice) =>
  !!choice.selected || (choice.default && !choices.some(({ selected }) => selected))

export const isChoiceOffered = (offered: ProductOption[], choice: { optionId: number; choiceId: number }) =>
  offered.some(({ id, choices }) => id === choice.optionId && choices.some(({ id }) => id === choice.choiceId))

/** The offered options with what was picked in older ones; nothing where those have none of them. */
export function keepChoices(offered: ProductOption[], marked: ProductOption[]): ProductOption[] | undefined {
  const picked = new Map(marked.map(({ id, choices }) => [id, choices]))
  if (!offered.some(({ id }) => picked.has(id))) return undefined
  return offered.map(option => ({
    ...option,
    choices: option.choices.map(choice => {
      const selected = picked.get(option.id)?.find(({ id }) => id === choice.id)?.selected
      return selected === undefined ? choice : { ...choice, selected }
    }),
  }))
}

/**
 * The choices that differ from how the product comes: only these are sent, charged and counted. `withDefaults` also
 * names the default of each option that the customer hasn't touched.
 */
export const getSelectedOptionsWithChoice = (options: ProductOption[], withDefaults = false): SelectedOption[] =>
  options.flatMap(option => {
    const choice = option.choices.find(isPicked) ?? (withDefaults && option.choices.find(isUntouchedDefault))
    if (!choice) return []
    const { name, price, additive, calories } = choice
    return {
      option: { optionId: option.id, name: option.name },
      choices: { choiceId: choice.id, name, price, additive, calories, default: choice.default },
    }
  })

/** As an order names them. */
export const getOptionsForOrder = (selected: SelectedOption[]) =>
  selected.map(({ option, choices }) => ({ optionId: option.optionId, choiceId: choices.choiceId }))

/** As a shared cart names them. The catalogue comes in one language, so that both names are the same. */
export const getOptionsForGroupOrder = (selected: SelectedOption[]): CartItem['choices'] =>
  selected.map(({ option, choices: { choiceId, name } }) => ({
    optionId: option.optionId,
    choiceId,
    receiptName: { en: name, ar: name },
  }))

export const getChoiceIdForLine = (selected: SelectedOption[]) => selected.map(({ choices }) => choices.choiceId)

export const getChoiceId = (items: OrderItem[]) =>
  items.map(({ lineId, choices }) => ({ lineId, choices: choices?.map(({ choiceId }) => choiceId) }))

/** What was picked, with the names and prices of today. An option that is no longer offered stays as it was. */
export const renewOptions = (picked: ProductOption[], offered: ProductOption[]) =>
  picked.map((option): ProductOption => {
    const today = offered.find(({ id }) => id === option.id)
    const isOffered = option.choices.every(({ id, selected }) => !selected || today?.choices.some(it => it.id === id))
    return (today && isOffered && keepChoices([today], [option])?.[0]) || option
  })

export const getOptionsPrice = (options: ProductOption[]) =>
  sum(getSelectedOptionsWithChoice(options), ({ choices }) => choices.price || 0)

export const getOptionCalories = (options: ProductOption[]) =>
  sum(getSelectedOptionsWithChoice(options), ({ choices }) => choices.calories || 0)

/** Marks what an item of an order or of a shared cart was ordered with; other options keep their marks. */
export const getSelectedServerOptions = (
  options: ProductOption[],
  { choices: ordered = [] }: Pick<OrderItem, 'choices'>,
): ProductOption[] =>
  options.map(option => {
    const isOrdered = ({ id }: OptionChoice) =>
      ordered.some(({ optionId, choiceId }) => optionId === option.id && choiceId === id)
    if (!option.choices.some(isOrdered)) return option
    return { ...option, choices: option.choices.map(choice => ({ ...choice, selected: isOrdered(choice) })) }
  })

/** The first list, completed by the second where it says nothing about an option. */
export const getDefaultAndSelectedOptions = (first: SelectedOption[], second: SelectedOption[]) => [
  ...first,
  ...second.filter(({ option }) => !first.some(entry => entry.option.optionId === option.optionId)),
]

export const getChoiceText = (
  { options }: { options: SelectedOption[] },
  locale: Locale,
  countryCode: string | undefined,
) =>
  options.map(({ choices: { name, price, additive } }) => ({
    optionText: `${name} ${getSurchargeText(price, locale, countryCode)}`,
    isOptionAdditive: additive ?? false,
  }))
