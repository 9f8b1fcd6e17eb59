import { translate } from '../i18n/translate'
import { convertMoney, formatMoney, getTaxedTotals } from './money'

it.each<[number | undefined, string | undefined, string, string, string]>([
  [0, 'SA', '0.00', '٠.٠٠', '﷼'],
  [undefined, undefined, '0.00', '٠.٠٠', '﷼'],
  [5, 'SA', '0.05', '٠.٠٥', '﷼'],
  [1500, 'SA', '15.00', '١٥.٠٠', '﷼'],
  [123456, 'AE', '1,234.56', '١٢٣٤.٥٦', 'AED'],
  [100000000, 'AE', '1,000,000.00', '١٠٠٠٠٠٠.٠٠', 'AED'],
  [1500, 'BH', '1.500', '١.٥٠٠', 'BD'],
  [50, 'BH', '0.050', '٠.٠٥٠', 'BD'],
  [99, 'BH', '0.099', '٠.٠٩٩', 'BD'],
  [100, 'BH', '0.100', '٠.١٠٠', 'BD'],
  [1500, 'US', '15.00', '١٥.٠٠', ''],
  // Halves go away from zero, also where the binary number lies just below them.
  [1572.5, 'SA', '15.73', '١٥.٧٣', '﷼'],
  [100.5, 'SA', '1.01', '١.٠١', '﷼'],
  [1.9 + 0.3 + 0.3, 'SA', '0.03', '٠.٠٣', '﷼'],
  [1572.4, 'SA', '15.72', '١٥.٧٢', '﷼'],
  [99999.5, 'SA', '1,000.00', '١٠٠٠.٠٠', '﷼'],
  [-1572.5, 'SA', '-15.73', '-١٥.٧٣', '﷼'],
  [-0.4, 'SA', '0.00', '٠.٠٠', '﷼'],
])('%s of %s is %s, in Arabic %s', (amount, country, english, arabic, currencySymbol) => {
  expect(formatMoney(amount, false, 'en', country)).toEqual({ amount: english, currencySymbol })
  expect(formatMoney(amount, true, 'ar', country)).toEqual({ amount: arabic, currencySymbol: '' })
})

it('names the currency in the language asked for', () => {
  expect(formatMoney(1, false, 'ar', 'SA').currencySymbol).toBe('﷼')
  expect(formatMoney(1, false, 'ar', 'BH').currencySymbol).toBe(translate('bahrainCurrency', { locale: 'ar' }))
  expect(formatMoney(1, false, 'ar', 'AE').currencySymbol).toBe(translate('uaeCurrency', { locale: 'ar' }))
})

it.each([
  [1500, 'SA', 15],
  [1500, undefined, 15],
  [1500, 'BH', 1.5],
  [5, 'AE', 0.05],
  [undefined, 'BH', 0],
])('converts %s of %s to %s', (amount, country, result) => {
  expect(convertMoney(amount, country)).toBe(result)
})

it.each([
  [1000, 15, { value: 870, vat: 130, total: 1000 }],
  [2300, 15, { value: 2000, vat: 300, total: 2300 }],
  [1000, undefined, { value: 1000, vat: 0, total: 1000 }],
  [1000, 0, { value: 1000, vat: 0, total: 1000 }],
])('splits %s at %s percent', (amount, percent, totals) => {
  expect(getTaxedTotals(amount, percent)).toEqual(totals)
})
