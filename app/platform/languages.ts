import { getLocales } from 'expo-localization'

/** The customer's languages as this phone or browser lists them, best first: "ar", "en". */
export const getDeviceLanguages = () => getLocales().flatMap(({ languageCode }) => languageCode ?? [])

/** The first of them with its region: "ar-SA". */
export const getDeviceLocaleId = () => getLocales()[0]?.languageTag
