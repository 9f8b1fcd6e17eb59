import { makeOption } from '../testing/catalogue'
import type { ProductOption } from '../types/catalogue'
import {
  getChoiceText,
  getDefaultAndSelectedOptions,
  getOptionCalories,
  getOptionsForOrder,
  getOptionsPrice,
  getSelectedOptionsWithChoice,
  getSelectedServerOptions,
  isChoiceChosen,
  keepChoices,
  renewOptions,
} from './itemOptions'

test.each<[string, ProductOption, number[], number[]]>([
  ['an untouched option', makeOption(1), [], [1]],
  ['a picked choice', makeOption(1, 2), [2], [2]],
  ['the default, picked again', makeOption(1, 1), [], []],
])('%s', (_, option, without, withDefaults) => {
  const ids = (includeDefaults?: boolean) =>
    getOptionsForOrder(getSelectedOptionsWithChoice([option], includeDefaults)).map(({ choiceId }) => choiceId)
  expect([ids(), ids(true)]).toEqual([without, withDefaults])
})

test('only what differs from the product as it comes is charged and counted', () => {
  const options = [makeOption(1, 2), makeOption(2), makeOption(3, 1)]
  expect([getOptionsPrice(options), getOptionCalories(options)]).toEqual([150, 80])
})

test('an item of an order marks the options that it names, and no others', () => {
  const options = [makeOption(1, 2), makeOption(2), makeOption(3, 2)]
  const choices = [
    { optionId: 1, choiceId: 1 },
    { optionId: 2, choiceId: 2 },
    { optionId: 3, choiceId: 99 },
  ]
  expect(getSelectedServerOptions(options, { choices })).toEqual([makeOption(1, 1), makeOption(2, 2), makeOption(3, 2)])
  expect(getSelectedServerOptions(options, {})).toEqual(options)
})

test('one list of picks completes another', () => {
  const [one, other, third] = getSelectedOptionsWithChoice([makeOption(1, 2), makeOption(1, 2), makeOption(2, 2)])
  expect(getDefaultAndSelectedOptions([one!], [other!, third!])).toEqual([one, third])
})

test.each([
  ['SA', 2, 'Cheese (+1.50)', true],
  ['BH', 2, 'Cheese (+0.150)', true],
  ['SA', 1, 'Plain ', false],
] as const)('the text of a choice in %s: %s', (country, choice, optionText, isOptionAdditive) => {
  const options = getSelectedOptionsWithChoice([choice === 2 ? makeOption(1, 2) : makeOption(1)], true)
  expect(getChoiceText({ options }, 'en', country)).toEqual([{ optionText, isOptionAdditive }])
})

test.each<[string, ProductOption, boolean[]]>([
  ['an untouched option', makeOption(1), [true, false]],
  ['another choice', makeOption(1, 2), [false, true]],
  [
    'a reordered line, on which nothing is marked',
    { ...makeOption(1), choices: makeOption(1).choices.map(choice => ({ ...choice, selected: false })) },
    [true, false],
  ],
])('%s shows one choice as chosen', (_, option, chosen) => {
  expect(option.choices.map(choice => isChoiceChosen(option, choice))).toEqual(chosen)
})

test('new prices leave the marks, and other options don’t take them', () => {
  const dearer = { ...makeOption(1), choices: makeOption(1).choices.map(choice => ({ ...choice, price: 900 })) }
  expect(keepChoices([dearer], [makeOption(1, 2)])?.[0]?.choices[1]).toMatchObject({ price: 900, selected: true })
  expect(keepChoices([makeOption(2)], [makeOption(1, 2)])).toBeUndefined()
})

test('what was picked has the names and prices of today, unless it is no longer offered', () => {
  const picked = [makeOption(31, 2), makeOption(32, 2)]
  const cheese = { id: 2, name: 'جبنة', price: 200, additive: true, default: false, calories: 80 }
  const offered = [
    { id: 31, name: 'الإضافات', choices: [cheese] },
    { id: 32, name: 'الصوص', choices: [{ ...cheese, id: 3 }] },
  ]
  const [renewed, kept] = renewOptions(picked, offered)
  expect(renewed).toEqual({ ...offered[0], choices: [{ ...cheese, selected: true }] })
  expect(kept).toBe(picked[1])
})
