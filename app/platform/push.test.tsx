import { PermissionsAndroid } from 'react-native'
import { untilQuestionsAreWelcome } from './firstSight'
import { push } from './push'

jest.mock('./device', () => ({ device: { apiLevel: 33 } }))
jest.mock('./firstSight')
jest.mock('./askInTurn', () => ({ askInTurn: (ask: () => unknown) => ask() }))
jest.mock('./firebase', () => ({ requireFirebase: () => undefined }))
jest.mock('@react-native-firebase/messaging', () => ({
  getMessaging: () => undefined,
  // Its answer on Android, whatever the customer has chosen.
  requestPermission: async () => 1,
  hasPermission: async () => 0,
}))

test('an Android phone whose notifications are off counts as one that refuses them', async () =>
  expect(await push.requestPermission()).toBe('denied'))

test('a customer who opens the app again after months sees the menu before the question', async () => {
  const ask = jest.spyOn(PermissionsAndroid, 'request').mockResolvedValue('granted')
  let welcome = () => {}
  jest.mocked(untilQuestionsAreWelcome).mockReturnValue(new Promise(resolve => (welcome = resolve)))
  const answer = push.askPhone()
  await new Promise(resolve => setTimeout(resolve))
  expect(ask).not.toHaveBeenCalled()
  welcome()
  expect(await answer).toBe(true)
})
