import AsyncStorage from '@react-native-async-storage/async-storage'

/** What is kept on this device, as texts by key. A blocked or full storage never fails: the app runs without saving. */
export const storage = {
  getItem: (key: string) => AsyncStorage.getItem(key).catch(() => null),
  setItem: (key: string, value: string) => AsyncStorage.setItem(key, value).catch(() => undefined),
  removeItem: (key: string) => AsyncStorage.removeItem(key).catch(() => undefined),
}
