import { lazy, Suspense } from 'react'
import { StyleSheet } from 'react-native'
import { GestureHandlerRootView } from 'react-native-gesture-handler'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { Provider } from 'react-redux'
import { PersistGate } from 'redux-persist/integration/react'
import { AppRoot } from './AppRoot'
import { isInAddress } from './platform/address'
import { useAppFonts } from './platform/fonts'
import { settings } from './platform/settings'
import { persistor, store } from './state/store'

const Gallery = lazy(() => import('./screens/gallery/Gallery').then(page => ({ default: page.Gallery })))
/** For whoever builds the app: all drawings and controls, at `/?gallery`. */
const showsGallery = settings.ENV_NAME !== 'production' && isInAddress('gallery')

export function App() {
  if (!useAppFonts()) return null
  return (
    <SafeAreaProvider>
      <GestureHandlerRootView style={styles.screen}>
        <Provider store={store}>
          {/* Nothing is drawn before the saved basket and the customer are back. */}
          <PersistGate persistor={persistor}>
            {showsGallery ? (
              <Suspense>
                <Gallery />
              </Suspense>
            ) : (
              <AppRoot />
            )}
          </PersistGate>
        </Provider>
      </GestureHandlerRootView>
    </SafeAreaProvider>
  )
}

const styles = StyleSheet.create({ screen: { flex: 1 } })
