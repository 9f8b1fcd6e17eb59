/** Where the chain is. What each country is like stands in `utils/countries.ts`. */
export type CountryCode = 'SA' | 'BH' | 'AE'

/** Languages the app speaks. */
export type Locale = 'en' | 'ar'

/** A text in both languages, for what the server names itself. */
export type Names = Record<Locale, string>
