import { getDeviceLanguages, getDeviceLocaleId } from '../platform/languages'
import type { Locale } from '../types/countries'

/** The language for whoever isn't signed in: that of the phone, if the app speaks it. */
export const getCurrentLocale = (): Locale => (getDeviceLanguages()[0]?.startsWith('ar') ? 'ar' : 'en')

export const isValidLocale = (value: unknown): value is Locale => value === 'ar' || value === 'en'

/** The phone's own language with its region, "ar-SA": it decides to which side typed text runs. */
export const getDeviceLocale = getDeviceLocaleId
