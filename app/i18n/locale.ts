import { getDeviceLanguages, getDeviceLocaleId } from '../platform/languages'
import type { Locale } from '../types/languages'

const spoken: Record<Locale, true> = { en: true, ar: true }

/** The languages that the app speaks. */
export const locales = Object.keys(spoken) as Locale[]

/** Until somebody has signed in: the language of the phone, if the app speaks it. */
export function getCurrentLocale() {
  const [first = ''] = getDeviceLanguages()
  return locales.find(locale => first.startsWith(locale)) ?? 'en'
}

export const isValidLocale = (value: unknown): value is Locale => locales.some(locale => locale === value)

/** The phone's own language with its region, "ar-SA": it decides to which side typed text runs. */
export const getDeviceLocale = getDeviceLocaleId
