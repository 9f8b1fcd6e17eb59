import { act, render } from '@testing-library/react-native'
import { AppState } from 'react-native'
import { getOpenRoutes, goBack, navigate, navigationRef } from '../../../platform/navigation'
import { AppScreens } from '../../../testing/AppScreens'
import { createSurroundings } from '../../../testing/surroundings'
import type { RootRoutes } from '../../../types/routes'
import { QrCodeScanner } from './QrCodeScanner'

const mockPhone = { permission: 'denied', answer: 'denied', openSettings: jest.fn() }
jest.mock('../../../platform/camera', () => ({
  getCameraPermission: async () => mockPhone.permission,
  requestCameraPermission: async () => (mockPhone.permission = mockPhone.answer),
}))
jest.mock('../../../platform/links', () => ({ openSettings: () => mockPhone.openSettings() as undefined }))
jest.mock('./ScannerCamera', () => ({ ScannerCamera: () => null }))

async function open(permission: string) {
  Object.assign(mockPhone, { permission, answer: 'denied' })
  mockPhone.openSettings.mockClear()
  const appState = jest.spyOn(AppState, 'addEventListener')
  render(<AppScreens screens={{ QrCodeScanner }} />, { wrapper: createSurroundings().wrapper })
  await act(async () => navigate('QrCodeScanner', { cameraPermissionStatus: 'denied' }))
  expect(getOpenRoutes()).toEqual(['Home', 'QrCodeScanner', 'ScannerPermissions'])
  const { grantPermission } = navigationRef.getCurrentRoute()?.params as RootRoutes['ScannerPermissions']
  return {
    grant: () => act(async () => grantPermission()),
    comeBack: () => act(async () => appState.mock.calls.forEach(([, hear]) => hear('active'))),
  }
}

test('a camera that is allowed on the page about it opens', async () => {
  const { grant } = await open('not-determined')
  await grant()
  // Right after a "no" nobody is sent to the settings.
  expect(mockPhone.openSettings).not.toHaveBeenCalled()
  mockPhone.answer = 'granted'
  await grant()
  expect(getOpenRoutes()).toEqual(['Home', 'QrCodeScanner'])
})

test('so does one that is allowed in the settings of the phone', async () => {
  const { grant, comeBack } = await open('denied')
  await grant()
  expect(mockPhone.openSettings).toHaveBeenCalled()
  mockPhone.permission = 'granted'
  await comeBack()
  expect(getOpenRoutes()).toEqual(['Home', 'QrCodeScanner'])
})

test('who comes back without having allowed it leaves the scanner, too', async () => {
  await open('denied')
  await act(async () => goBack())
  expect(getOpenRoutes()).toEqual(['Home'])
})
