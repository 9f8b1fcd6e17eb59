/** Languages the app speaks. */
export type Locale = 'en' | 'ar'

/** A text in both languages, for what the server names itself. */
export type Names = Record<Locale, string>
