import { Platform, TurboModuleRegistry, type TurboModule } from 'react-native'
import { initialWindowMetrics, type Metrics } from 'react-native-safe-area-context'

type Edges = Omit<TurboModule, 'getConstants'> & { getConstants: () => { initialWindowMetrics?: Metrics | null } }

/** As long as the script waits for the window, in milliseconds. */
const PATIENCE = 300

/**
 * Android lays the window out while the script starts, and on a busy phone later than it. Without the window's edges the last
 * buttons would lie below the phone's own bars until the next start.
 */
function waitForWindow() {
  const edges = TurboModuleRegistry.get<Edges>('RNCSafeAreaContext')
  const end = Date.now() + PATIENCE
  while (edges && Date.now() < end) {
    const metrics = edges.getConstants().initialWindowMetrics
    // The window has its height a moment before what lies in it.
    if (metrics?.frame.height) return metrics
  }
  return null
}

/** The size of the app's window and the bars that the phone draws over it, as they are at the start. */
export const windowMetrics = initialWindowMetrics ?? (Platform.OS === 'android' ? waitForWindow() : null)
