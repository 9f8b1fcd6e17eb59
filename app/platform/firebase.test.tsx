import { analytics } from './analytics'
import { push } from './push'

const mockLoaded: string[] = []
jest.mock('@react-native-firebase/analytics', () => void mockLoaded.push('analytics'))
jest.mock('@react-native-firebase/messaging', () => void mockLoaded.push('messaging'))

test("an iPhone build without Google's files never loads their packages: the app would end", async () => {
  analytics.setUserId('501')
  await expect(push.getToken()).rejects.toThrow('no Firebase')
  expect(mockLoaded).toEqual([])
})
