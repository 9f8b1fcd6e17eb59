import { Platform } from 'react-native'

// The mock of the native side claims version 1000, for which the navigation uses what React Native has given up.
const { version } = jest.requireActual<{ version: object }>('react-native/Libraries/Core/ReactNativeVersion')
Object.assign(Platform.constants, { reactNativeVersion: version })

jest.mock(
  'react-native-safe-area-context',
  () => jest.requireActual<{ default: unknown }>('react-native-safe-area-context/jest/mock').default,
)
jest.mock('react-native-keyboard-controller', () => ({
  ...jest.requireActual<object>('react-native-keyboard-controller/jest'),
  KeyboardContext: jest.requireActual<typeof import('react')>('react').createContext({}),
}))
jest.mock('react-native-webview', () => ({ WebView: 'WebView' }))
jest.mock('react-native-maps', () => ({
  __esModule: true,
  default: 'MapView',
  Marker: 'Marker',
  PROVIDER_GOOGLE: 'google',
}))
// It is large, and without an address for reports the app uses nothing of it.
jest.mock('@sentry/react-native', () => ({ reactNavigationIntegration: () => undefined, wrap: () => undefined }))
// The phone's own random ids: the mock of the native side gives none.
jest.mock('expo-crypto', () => ({
  ...jest.requireActual<object>('expo-crypto'),
  randomUUID: () => jest.requireActual<typeof import('node:crypto')>('node:crypto').randomUUID(),
}))
