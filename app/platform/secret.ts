import AsyncStorage from '@react-native-async-storage/async-storage'
import * as SecureStore from 'expo-secure-store'

/** Every key that is ever kept here. */
const keys = ['authentication']

// Readable while the phone is locked, since a push message may start the app then; never copied to another phone.
const options = { keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY }

/**
 * The key store of iOS outlives the app. What an earlier installation left is dropped at the first start, which the
 * ordinary storage tells: it goes with the app.
 */
async function dropLeftovers() {
  if (await AsyncStorage.getItem('installed')) return
  await Promise.all(keys.map(key => SecureStore.deleteItemAsync(key, options)))
  await AsyncStorage.setItem('installed', 'yes')
}

const ready = dropLeftovers().catch(() => undefined)

/** The phone's key store, for the session. Like the ordinary storage it never fails. */
export const secrets = {
  getItem: (key: string) => ready.then(() => SecureStore.getItemAsync(key, options)).catch(() => null),
  setItem: (key: string, value: string) =>
    ready.then(() => SecureStore.setItemAsync(key, value, options)).catch(() => undefined),
  removeItem: (key: string) => ready.then(() => SecureStore.deleteItemAsync(key, options)).catch(() => undefined),
}
