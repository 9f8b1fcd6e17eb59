import { StatusBar } from 'react-native'
import { windowMetrics } from './windowMetrics'

/** What the phone shows at its upper edge. The app reaches behind it, on Android as well. */
export const statusBarHeight = windowMetrics?.insets.top ?? StatusBar.currentHeight ?? 0
