import { Platform, TurboModuleRegistry } from 'react-native'
import type { Metrics } from 'react-native-safe-area-context'

jest.mock('react-native-safe-area-context', () => ({ initialWindowMetrics: null }))

test('a window that Android lays out later than the script starts is waited for', async () => {
  const metrics: Metrics = {
    frame: { x: 0, y: 0, width: 360, height: 800 },
    insets: { top: 24, right: 0, bottom: 48, left: 0 },
  }
  let looks = 0
  jest.replaceProperty(Platform, 'OS', 'android')
  jest
    .spyOn(TurboModuleRegistry, 'get')
    .mockReturnValue({ getConstants: () => ({ initialWindowMetrics: ++looks > 2 ? metrics : undefined }) })
  expect((await import('./windowMetrics')).windowMetrics).toEqual(metrics)
})
