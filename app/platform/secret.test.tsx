const mockKeyStore = new Map<string, string>()
const mockStorage = new Map<string, string>()

jest.mock('expo-secure-store', () => ({
  getItemAsync: async (key: string) => mockKeyStore.get(key) ?? null,
  setItemAsync: async (key: string, value: string) => void mockKeyStore.set(key, value),
  deleteItemAsync: async (key: string) => void mockKeyStore.delete(key),
}))
jest.mock('@react-native-async-storage/async-storage', () => ({
  getItem: async (key: string) => mockStorage.get(key) ?? null,
  setItem: async (key: string, value: string) => void mockStorage.set(key, value),
}))

/** Each start of the app loads its modules anew. */
function start() {
  jest.resetModules()
  return jest.requireActual<typeof import('./secret')>('./secret').secrets
}

test('a restart keeps the session, a new installation does not find it', async () => {
  await start().setItem('authentication', 'token')
  expect(await start().getItem('authentication')).toBe('token')

  // Removing the app empties its storage, but not the key store of iOS.
  mockStorage.clear()
  expect(await start().getItem('authentication')).toBeNull()
})
