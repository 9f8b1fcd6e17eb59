import { getNameIn } from './names'

test.each([
  [{ en: 'Burgers', ar: 'برجر' }, 'برجر'],
  [{ en: 'Burgers' }, 'Burgers'],
  [{}, ''],
  [null, ''],
])('%j in Arabic is "%s"', (names, text) => {
  expect(getNameIn(names, 'ar')).toBe(text)
})
