/** Where the chain is. What each country is like stands in `utils/countries.ts`. */
export type CountryCode = 'SA' | 'BH' | 'AE'
