import { Platform, Vibration } from 'react-native'

/** A short buzz. iOS knows none: it would shake for half a second. */
export function vibrate(milliseconds: number) {
  if (Platform.OS !== 'ios') Vibration.vibrate(milliseconds)
}
