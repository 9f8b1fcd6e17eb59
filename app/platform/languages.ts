import { getLocales } from 'expo-localization'
import { onAppStateChange } from './appState'

const readLanguages = () => getLocales().flatMap(({ languageCode }) => languageCode ?? [])

let languages = readLanguages()

// Asking the phone is slow, and every look at the state does. To change them the customer must leave the app.
onAppStateChange(state => {
  if (state === 'active') languages = readLanguages()
})

/** The customer's languages as this phone or browser lists them, best first: "ar", "en". */
export const getDeviceLanguages = () => languages

/** The first of them with its region: "ar-SA". */
export const getDeviceLocaleId = () => getLocales()[0]?.languageTag
