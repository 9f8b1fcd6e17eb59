export type CountryCode = 'SA' | 'BH' | 'AE'

/** Languages the app speaks. */
export type Locale = 'en' | 'ar'

/** A text in both languages, for what the server names itself. */
export type Names = Record<Locale, string>

/** A country that the chain serves. */
export type Country = {
  /** The name of the drawing. */
  flag: 'SaudiArabiaFlag' | 'BahrainFlag' | 'UnitedArabEmiratesFlag'
  countryCode: CountryCode
  /** Without "+". */
  countryCallingCode: '966' | '973' | '971'
  countryNameLocalizationKey: 'countries.saudiArabia' | 'countries.bahrain' | 'countries.unitedArabEmirates'
  currencyCode: 'SAR' | 'BHD' | 'AED'
  /** As it is shown, with blanks between its groups. */
  customerCareNumber: string
}
