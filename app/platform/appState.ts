import { AppState, type AppStateStatus } from 'react-native'

export const isAppActive = () => AppState.currentState !== 'background'

/** Hears "active", "background" and "inactive". Returns the way to stop. */
export function onAppStateChange(listener: (state: AppStateStatus) => void) {
  const subscription = AppState.addEventListener('change', listener)
  return () => subscription.remove()
}
