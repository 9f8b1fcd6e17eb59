import { getCountryLabel } from '../i18n/names'
import {
  COUNTRIES,
  getCountryByCountryCallingCode,
  getCountryCustomerCareNumber,
  getCurrencyCodeForCountry,
  isDefaultLocation,
} from './countries'

jest.mock('../platform/settings', () => ({ settings: { CUSTOMER_CARE_BH: '800 00 000' } }))

it('falls back to Saudi Arabia, but gives no foreign number to call', () => {
  expect(getCountryByCountryCallingCode('973')).toBe(COUNTRIES.BH)
  expect(getCountryByCountryCallingCode('44')).toBe(COUNTRIES.SA)
  expect(['BH', 'AE', 'US', undefined].map(getCurrencyCodeForCountry)).toEqual(['BHD', 'AED', 'SAR', 'SAR'])
  expect(['BH', 'US', undefined].map(getCountryCustomerCareNumber)).toEqual(['800 00 000', '', ''])
  expect(getCountryLabel(COUNTRIES.AE, 'en')).toBe('United Arab Emirates')
})

it('knows the point that the choice of a country has set, and no measured one', () => {
  for (const { defaultPoint } of Object.values(COUNTRIES)) {
    expect(isDefaultLocation({ ...defaultPoint })).toBe(true)
    expect(isDefaultLocation({ ...defaultPoint, accuracy: 12 } as typeof defaultPoint)).toBe(false)
  }
  expect(isDefaultLocation({ latitude: 24.7, longitude: 46.7 })).toBe(false)
  expect(isDefaultLocation(undefined)).toBe(false)
})
