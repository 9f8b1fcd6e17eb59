import { findNationality, nationalities, searchNationalities } from './nationalities'

it.each([
  ['curacao', ['CW']],
  ['  JORD', ['JO']],
  ['الاردن', ['JO']],
  ['السعوديه', ['SA']],
  ['israel', []],
])('"%s" finds %j', (text, codes) => {
  expect(searchNationalities(text).map(({ code }) => code)).toEqual(codes)
})

it('each country has its code, flag and both names', () => {
  expect(findNationality('SA')).toEqual({ code: 'SA', flag: '🇸🇦', names: { en: 'Saudi Arabia', ar: 'السعودية' } })
  const isWhole = nationalities.every(
    ({ code, names }) => /^[A-Z]{2}$/.test(code) && /[؀-ۿ]/.test(names.ar) && names.en,
  )
  expect(isWhole).toBe(true)
  expect(new Set(nationalities.map(({ code }) => code)).size).toBe(nationalities.length)
})
