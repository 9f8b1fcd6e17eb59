import { AppState, type AppStateStatus } from 'react-native'

/** Hears "active", "background" and "inactive". Returns the way to stop. */
export function onAppStateChange(listener: (state: AppStateStatus) => void) {
  const subscription = AppState.addEventListener('change', listener)
  return () => subscription.remove()
}
