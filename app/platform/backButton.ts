import { BackHandler } from 'react-native'

/**
 * Hears Android's back button; the latest handler is asked first, and `true` says that it has dealt with the press.
 * Returns the way to stop.
 */
export function onBackPress(handler: () => boolean) {
  const subscription = BackHandler.addEventListener('hardwareBackPress', handler)
  return () => subscription.remove()
}

/** Dialogs are modals here, and hear of the button by themselves. */
export const closeOnBack = (_close: () => void) => () => undefined as void

/** Screens that were closed don't come back here. */
export const forgetSteps = () => undefined as void
