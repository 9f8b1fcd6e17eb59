import { act, renderHook } from '@testing-library/react-native'
import { AppState } from 'react-native'
import { navigate } from '../../../platform/navigation'
import { createSurroundings } from '../../../testing/surroundings'
import { useHandOver } from './useHandOver'

const mockPosition = { gpsEnabled: true, fetchLocationWithPermission: jest.fn() }
jest.mock('../../../hooks/useWatchGPSPermissions', () => ({ useWatchGPSPermissions: () => mockPosition }))
jest.mock('../../../platform/position', () => ({ position: { hasPermission: async () => true } }))
const mockRoutes = ['Home', 'QrCodeScanner']
jest.mock('../../../platform/navigation', () => ({ navigate: jest.fn(), getOpenRoutes: () => mockRoutes }))
// After each return to the app the branch comes as a new record.
jest.mock('../../../hooks/useBranchInformation', () => ({
  useBranchInformation: (id?: number) => (id ? { id } : undefined),
}))

const CODE = 'tarven://curbside/12'

function scan(first: string) {
  const { wrapper, actions } = createSurroundings()
  const { rerender } = renderHook<void, string | undefined>(useHandOver, { wrapper, initialProps: first })
  return { rerender, types: () => actions.map(({ type }) => type) }
}

test('a code begins one order, however often its branch is read, and another one when it is scanned anew', () => {
  const { rerender, types } = scan(CODE)
  rerender(CODE)
  expect(types()).toEqual(['HANDLE_CURBSIDE_ORDER_FLOW'])
  rerender(undefined)
  rerender(CODE)
  expect(types()).toHaveLength(2)
})

test('a branch that comes late calls nobody back from another screen', () => {
  mockRoutes.push('Order')
  expect(scan(CODE).types()).toEqual([])
  mockRoutes.pop()
})

test('without a position the customer is asked for it first, and coming back from the settings is heard', async () => {
  const appState = jest.spyOn(AppState, 'addEventListener')
  mockPosition.gpsEnabled = false
  const { rerender, types } = scan(CODE)
  expect(navigate).toHaveBeenCalledWith('ScannerPermissions', expect.objectContaining({ featureName: 'gps' }))
  expect(types()).toEqual([])
  await act(async () => appState.mock.lastCall?.[1]('active'))
  expect(mockPosition.fetchLocationWithPermission).toHaveBeenCalled()
  mockPosition.gpsEnabled = true
  rerender(CODE)
  expect(types()).toEqual(['HANDLE_CURBSIDE_ORDER_FLOW'])
})
