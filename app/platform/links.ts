import { Linking } from 'react-native'

/** Whether the phone has an app for this link. */
export const canOpenLink = (url: string) => Linking.canOpenURL(url).catch(() => false)

/** False when the link could not be opened. */
export const openLink = (url: string) =>
  Linking.openURL(url).then(
    () => true,
    () => false,
  )

/** The app's own page in the phone's settings. */
export const openSettings = () => Linking.openSettings().catch(() => undefined)
