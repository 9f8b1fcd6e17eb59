import { formatTelephoneNumber } from './telephone'

it.each([
  ['512345678', 'SA', '51-234-5678'],
  ['5123', 'SA', '51-23'],
  ['51', 'SA', '51'],
  ['36001234', 'BH', '3600-1234'],
  ['501234567', 'AE', '50-123-4567'],
  ['41234567', 'AE', '4-123-4567'],
  ['', 'SA', ''],
] as const)('groups %s of %s as %s', (number, countryCode, text) => {
  expect(formatTelephoneNumber(number, { countryCode })).toBe(text)
})
