import { locales } from '../i18n/locale'
import { translate, type TextKey } from '../i18n/translate'

/** The ready-made names of a saved place: ends of text keys. What is stored is their translation. */
export const LocationNameDefault = { Home: 'home', Work: 'work', Other: 'other' } as const

export type LocationKind = keyof typeof LocationNameDefault

export const locationKinds = Object.keys(LocationNameDefault) as LocationKind[]

/** Which of the ready-made names it is, in whichever language it was stored. */
export const getLocationKind = (name: string) =>
  locationKinds.find(kind =>
    locales.some(locale => translate(`savedLocation.${LocationNameDefault[kind]}`, { locale }) === name),
  )

/** A saved place's name for the customer to read: "Home" in today's language. */
export function getShownLocationName(name: string) {
  const kind = getLocationKind(name)
  return kind ? translate(`savedLocation.${LocationNameDefault[kind]}`) : name
}

/** Farther than so many metres from a chosen place the customer is asked whether it is meant. */
export const MAXIMUM_SAVED_LOCATIONS_DISTANCE = 500

type DialogTexts = Readonly<Record<'title' | 'body' | 'continueButton' | 'cancelButton', TextKey>>

export const savedLocationsDistanceModal: DialogTexts = {
  title: 'savedLocation.savedLocationDistanceModal.title',
  body: 'savedLocation.savedLocationDistanceModal.body',
  continueButton: 'savedLocation.savedLocationDistanceModal.continueButton',
  cancelButton: 'savedLocation.savedLocationDistanceModal.cancelButton',
}

/** The phone's position isn't known. */
export const noGPSPermissionsDistanceModal: DialogTexts = {
  title: 'savedLocation.noGPSPermissionsDistanceModal.title',
  body: 'savedLocation.noGPSPermissionsDistanceModal.body',
  continueButton: 'savedLocation.noGPSPermissionsDistanceModal.continueButton',
  cancelButton: 'savedLocation.noGPSPermissionsDistanceModal.cancelButton',
}
