import AsyncStorage from '@react-native-async-storage/async-storage'
import { direction } from './direction'
import { storage } from './storage'

test('a blocked or full storage stops nobody', async () => {
  const blocked = () => Promise.reject(new Error('QuotaExceededError'))
  jest.mocked(AsyncStorage.getItem).mockImplementationOnce(blocked)
  jest.mocked(AsyncStorage.setItem).mockImplementationOnce(blocked)
  jest.mocked(AsyncStorage.removeItem).mockImplementationOnce(blocked)
  expect(await storage.getItem('a')).toBeNull()
  await storage.setItem('a', 'b')
  await storage.removeItem('a')
})

test('a browser says whether it could keep the direction: a restart without that would never end', () => {
  const kept = new Map<string, string>()
  Object.assign(globalThis, { localStorage: { setItem: (key: string, value: string) => kept.set(key, value) } })
  expect(direction.set(true)).toBe(true)
  expect(kept.get('direction')).toBe('rtl')

  const setItem = () => {
    throw new Error('SecurityError')
  }
  Object.assign(globalThis, { localStorage: { setItem } })
  expect(direction.set(true)).toBe(false)
})
