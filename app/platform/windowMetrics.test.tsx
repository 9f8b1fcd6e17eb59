import { Platform, TurboModuleRegistry } from 'react-native'
import type { Metrics } from 'react-native-safe-area-context'

jest.mock('react-native-safe-area-context', () => ({ initialWindowMetrics: null }))

test('a window that Android lays out later than the script starts is waited for', async () => {
  const metrics: Metrics = {
    frame: { x: 0, y: 0, width: 360, height: 800 },
    insets: { top: 24, right: 0, bottom: 48, left: 0 },
  }
  // First there is no window, then one that holds nothing yet.
  const looks = [undefined, { ...metrics, frame: { x: 0, y: 0, width: 0, height: 0 } }]
  jest.replaceProperty(Platform, 'OS', 'android')
  jest
    .spyOn(TurboModuleRegistry, 'get')
    .mockReturnValue({ getConstants: () => ({ initialWindowMetrics: looks.length > 0 ? looks.shift() : metrics }) })
  expect((await import('./windowMetrics')).windowMetrics).toEqual(metrics)
})
