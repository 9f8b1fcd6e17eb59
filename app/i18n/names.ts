import type { Locale, Names } from '../types/languages'
import type { Country } from '../utils/countries'
import { translate } from './translate'

/** A name of the server. What isn't translated yet is shown in English; without any name the text is empty. */
export const getNameIn = (names: Partial<Names> | null | undefined, locale: Locale) =>
  names?.[locale] || names?.en || ''

export const getCountryLabel = (country: Country, locale: Locale) =>
  translate(country.countryNameLocalizationKey, { locale })
