import { NavigationContainer } from '@react-navigation/native'
import { QueryClientProvider } from '@tanstack/react-query'
import { memo, useEffect, useMemo, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { queryClient } from './api/queryClient'
import { CrashBoundary } from './components/CrashBoundary'
import { AppVersion } from './components/root/AppVersion'
import { InternetChecker } from './components/root/InternetChecker'
import { MenuChecker } from './components/root/MenuChecker'
import { useAppLinksVerification } from './components/root/useAppLinksVerification'
import { useAppState } from './components/root/useAppState'
import { useInternetStatus } from './components/root/useInternetStatus'
import { useLocale } from './components/root/useLocale'
import { useLocation } from './components/root/useLocation'
import { useNationalDayStatus } from './components/root/useNationalDayStatus'
import { useNotifInitialization } from './components/root/useNotifInitialization'
import { useSetLocaleChange } from './components/root/useSetLocaleChange'
import { VersionUpgrade } from './components/root/VersionUpgrade'
import { DefaultStatusBar } from './components/StatusBars'
import { InternetContext } from './contexts/internet'
import { LocaleContext } from './contexts/locale'
import { LocationContext } from './contexts/location'
import { MobileServicesContext } from './contexts/mobileServices'
import { navigationTheme } from './navigation/headers'
import { beginNavigation } from './navigation/linking'
import { handleScreenChange } from './navigation/reportScreenChange'
import { RootStack } from './navigation/RootStack'
import { watchBack } from './platform/backButton'
import { trackNavigation } from './platform/crash'
import { device } from './platform/device'
import { direction } from './platform/direction'
import { judgeTouch, noteClosedLayer } from './platform/doubleTap'
import { afterFirstSight } from './platform/firstSight'
import { loadLater } from './platform/loadLater'
import { navigationRef } from './platform/navigation'
import { followScreenWithFocus } from './platform/screenFocus'
import { hideSplash } from './platform/splash'
import { store } from './state/store'

/** It is loaded after the first tiles. Questions that are asked before wait for it. */
export const Overlays = loadLater(afterFirstSight(async () => (await import('./components/root/Overlays')).Overlays))

const reportScreen = handleScreenChange(store)
const mobileServices = { hasHms: device.hasHms, hasGms: device.hasGms }

// Styles that name a start and an end follow the side of this view in a browser.
const side = { dir: direction.isRTL ? 'rtl' : 'ltr' }

/** Everything that all screens share: what starts with the app, what they read, and what lies above them. */
export function AppRoot() {
  const isTodayNationalDay = useNationalDayStatus()
  const translation = useLocale()
  const isConnected = useInternetStatus()
  const location = useLocation()
  useAppState(isConnected)
  useAppLinksVerification(translation.t)
  useSetLocaleChange(translation.locale)
  useEffect(hideSplash, [])
  useNotifInitialization()

  const internet = useMemo(() => ({ isConnected }), [isConnected])
  const locale = useMemo(
    () => ({ ...translation, isTodayNationalDay, translationObj: translation }),
    [translation, isTodayNationalDay],
  )

  return (
    <View style={styles.screen} {...side} onTouchStart={judgeTouch}>
      <InternetContext value={internet}>
        <MobileServicesContext value={mobileServices}>
          <LocaleContext value={locale}>
            <LocationContext value={location}>
              <QueryClientProvider client={queryClient}>
                <DefaultStatusBar />
                <InternetChecker />
                <CrashBoundary>
                  <VersionUpgrade t={translation.t}>
                    <MenuChecker />
                    <Navigation />
                  </VersionUpgrade>
                </CrashBoundary>
                <AppVersion />
                <Overlays />
              </QueryClientProvider>
            </LocationContext>
          </LocaleContext>
        </MobileServicesContext>
      </InternetContext>
    </View>
  )
}

/** The position and the connection change often; the screens that care listen for themselves. */
const Navigation = memo(function Navigation() {
  const shown = useRef<ReturnType<typeof navigationRef.getCurrentRoute>>(undefined)
  const [beginning] = useState(beginNavigation)
  useEffect(watchBack, [])
  return (
    <NavigationContainer
      {...beginning}
      ref={navigationRef}
      theme={navigationTheme}
      // A browser's tab keeps the app's name: those of the routes are ours alone.
      documentTitle={{ enabled: false }}
      onReady={() => {
        trackNavigation(navigationRef)
        shown.current = navigationRef.getCurrentRoute()
        followScreenWithFocus(shown.current?.key)
      }}
      onStateChange={() => {
        const route = navigationRef.getCurrentRoute()
        if (route?.key !== shown.current?.key) noteClosedLayer()
        if (route !== shown.current) reportScreen(shown.current, route)
        shown.current = route
        followScreenWithFocus(route?.key)
      }}
    >
      <RootStack />
    </NavigationContainer>
  )
})

const styles = StyleSheet.create({ screen: { flex: 1 } })
