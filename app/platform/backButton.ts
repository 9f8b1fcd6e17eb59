import { BackHandler } from 'react-native'

/**
 * Hears Android's back button; the latest handler is asked first, and `true` says that it has dealt with the press.
 * Returns the way to stop.
 */
export function onBackPress(handler: () => boolean) {
  const subscription = BackHandler.addEventListener('hardwareBackPress', handler)
  return () => subscription.remove()
}

/** The phone tells of the button by itself. */
export const watchBack = () => undefined
