import { enterIntoCode } from './CodeFields'

test.each([
  ['a first digit', '', 0, '4', undefined, '4'],
  ['a pasted code in any field', '', 2, '4821', undefined, '4821'],
  ['Arabic digits and blanks', '', 0, '٤٨ ٢١', undefined, '4821'],
  ['a digit over a filled field', '1234', 1, '29', 1, '1934'],
  ['a digit before the old one', '1234', 1, '92', 0, '1934'],
  ['the same digit again', '1234', 1, '22', 1, '1234'],
  ['a new code behind the old digit', '1111', 0, '14821', 1, '4821'],
  ['a new code before it, which begins alike', '1111', 0, '18211', 0, '1821'],
  ['two digits typed faster than the focus moves', '', 1, '48', undefined, '_48'],
  ['a deleted digit', '1234', 3, '', 0, '123'],
])('%s', (_, before, place, typed, caret, after) => {
  const toFields = (text: string) => [0, 1, 2, 3].map(index => (text[index] ?? '').replace('_', ''))
  expect(enterIntoCode(toFields(before), place, typed, caret)).toEqual(toFields(after))
})
