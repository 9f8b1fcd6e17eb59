import type { Locale, Names } from '../types/countries'

/** A name of the server. What isn't translated yet is shown in English; without any name the text is empty. */
export const getNameIn = (names: Partial<Names> | null | undefined, locale: Locale) =>
  names?.[locale] || names?.en || ''
