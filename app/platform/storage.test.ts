import AsyncStorage from '@react-native-async-storage/async-storage'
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
