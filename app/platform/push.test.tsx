import { push } from './push'

jest.mock('./firebase', () => ({ requireFirebase: () => undefined }))
jest.mock('@react-native-firebase/messaging', () => ({
  getMessaging: () => undefined,
  // Its answer on Android, whatever the customer has chosen.
  requestPermission: async () => 1,
  hasPermission: async () => 0,
}))

test('an Android phone whose notifications are off counts as one that refuses them', async () =>
  expect(await push.requestPermission()).toBe('denied'))
