import {
  checkIfFeatureAvailableForCountry,
  COUNTRIES,
  getCountryByCountryCallingCode,
  getCountryCustomerCareNumber,
  getCountryLabel,
  getCurrencyCodeForCountry,
  STC_PAY_PAYMENT_OPTION,
  ZOLK_THRU_OPTION,
} from './countries'

jest.mock('../platform/settings', () => ({ settings: { CUSTOMER_CARE_BH: '800 00 000' } }))

it('offers drive-through and STC Pay in Saudi Arabia alone', () => {
  for (const feature of [ZOLK_THRU_OPTION, STC_PAY_PAYMENT_OPTION]) {
    const offered = (['SA', 'BH', 'AE', undefined] as const).map(country =>
      checkIfFeatureAvailableForCountry(feature, country),
    )
    expect(offered).toEqual([true, false, false, false])
  }
})

it('falls back to Saudi Arabia, but gives no foreign number to call', () => {
  expect(getCountryByCountryCallingCode('973')).toBe(COUNTRIES.BH)
  expect(getCountryByCountryCallingCode('44')).toBe(COUNTRIES.SA)
  expect(['BH', 'AE', 'US', undefined].map(getCurrencyCodeForCountry)).toEqual(['BHD', 'AED', 'SAR', 'SAR'])
  expect(['BH', 'US', undefined].map(getCountryCustomerCareNumber)).toEqual(['800 00 000', '', ''])
  expect(getCountryLabel(COUNTRIES.AE, 'en')).toBe('United Arab Emirates')
})
