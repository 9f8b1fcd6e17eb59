import * as SplashScreen from 'expo-splash-screen'

/** Holds the launch screen until the first draw. */
export const keepSplash = () => void SplashScreen.preventAutoHideAsync().catch(() => undefined)

export function hideSplash() {
  SplashScreen.setOptions({ fade: true, duration: 250 })
  void SplashScreen.hideAsync().catch(() => undefined)
}
