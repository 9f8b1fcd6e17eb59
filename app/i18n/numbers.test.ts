import { getLocalisedNumber } from './numbers'

test.each([
  [0, '0', '٠'],
  [12.5, '12.5', '١٢.٥'],
  ['1,234.50', '1,234.50', '١٢٣٤.٥٠'],
  ['966501234567', '966501234567', '٩٦٦٥٠١٢٣٤٥٦٧'],
  [undefined, '', ''],
  ['', '', ''],
  [NaN, '', ''],
])('%p reads %p in English and %p in Arabic', (value, english, arabic) => {
  expect(getLocalisedNumber(value, 'en')).toBe(english)
  expect(getLocalisedNumber(value, 'ar')).toBe(arabic)
})
