import { StatusBar } from 'react-native'
import { initialWindowMetrics } from 'react-native-safe-area-context'

/** What the phone shows at its upper edge. The app reaches behind it, on Android as well. */
export const statusBarHeight = initialWindowMetrics?.insets.top ?? StatusBar.currentHeight ?? 0
