import { translate } from '../i18n/translate'
import { settings } from '../platform/settings'
import type { Country, CountryCode, Locale } from '../types/countries'

export const SAUDI_ARABIA_COUNTRY_CODE = 'SA'
export const BAHRAIN_COUNTRY_CODE = 'BH'
export const UNITED_ARAB_EMIRATES_COUNTRY_CODE = 'AE'

export const SAUDI_ARABIA_CURRENCY_CODE = 'SAR'

export const COUNTRIES: Record<CountryCode, Country> = {
  SA: {
    flag: 'SaudiArabiaFlag',
    countryCode: 'SA',
    countryCallingCode: '966',
    countryNameLocalizationKey: 'countries.saudiArabia',
    currencyCode: 'SAR',
    customerCareNumber: settings.CUSTOMER_CARE_SA,
  },
  BH: {
    flag: 'BahrainFlag',
    countryCode: 'BH',
    countryCallingCode: '973',
    countryNameLocalizationKey: 'countries.bahrain',
    currencyCode: 'BHD',
    customerCareNumber: settings.CUSTOMER_CARE_BH,
  },
  AE: {
    flag: 'UnitedArabEmiratesFlag',
    countryCode: 'AE',
    countryCallingCode: '971',
    countryNameLocalizationKey: 'countries.unitedArabEmirates',
    currencyCode: 'AED',
    customerCareNumber: settings.CUSTOMER_CARE_AE,
  },
}

export const DEFAULT_COUNTRY = COUNTRIES.SA

/** In the order in which lists show them. */
export const ORDERED_COUNTRIES = [COUNTRIES.SA, COUNTRIES.BH, COUNTRIES.AE]

/** Whose numbers the telephone inputs take. */
export const USER_PHONE_SUPPORTED_COUNTRIES = ORDERED_COUNTRIES

type CountrySwitch = Partial<Record<CountryCode, boolean>>

/** Where pickup from a drive-through is offered. */
export const ZOLK_THRU_OPTION: CountrySwitch = { SA: true, BH: false, AE: false }

/** Where the STC Pay wallet is offered. */
export const STC_PAY_PAYMENT_OPTION: CountrySwitch = { SA: true, BH: false, AE: false }

export const checkIfFeatureAvailableForCountry = (feature: CountrySwitch, countryCode: CountryCode | undefined) =>
  countryCode !== undefined && feature[countryCode] === true

const findCountry = (countryCode: string | undefined) =>
  ORDERED_COUNTRIES.find(country => country.countryCode === countryCode)

export const getCountryByCountryCallingCode = (callingCode: string | undefined) =>
  ORDERED_COUNTRIES.find(country => country.countryCallingCode === callingCode) ?? DEFAULT_COUNTRY

export const getCurrencyCodeForCountry = (countryCode: string | undefined) =>
  findCountry(countryCode)?.currencyCode ?? SAUDI_ARABIA_CURRENCY_CODE

export const getCountryCustomerCareNumber = (countryCode: string | undefined) =>
  findCountry(countryCode)?.customerCareNumber ?? ''

/** The country that a list of products or of menu entries is for. */
export const getCountryCode = (records: { countryCode?: CountryCode }[] | undefined) => records?.[0]?.countryCode

export const getCountryLabel = (country: Country, locale: Locale) =>
  translate(country.countryNameLocalizationKey, { locale })
