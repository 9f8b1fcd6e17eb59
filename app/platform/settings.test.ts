import { readSettings } from '../../settings.config'
import { applyAddress } from './settings'

const address = { host: 'http://localhost:5555/', token: 'practice-7' }

test('a practice build follows its address to another server, with everything that stands below it', () => {
  expect(applyAddress(readSettings({}), address)).toMatchObject({
    API_HOST: 'http://localhost:5555',
    MASTERCARD_GATEWAY_URL: 'http://localhost:5555/bank',
    API_TOKEN: 'practice-7',
    FRAMES_PUBLIC_KEY: 'pk_practice-7',
  })
})

test('a production build names what is missing, takes no practice value, and no address moves it', () => {
  expect(() => readSettings({ ENV_NAME: 'production', API_HOST: 'https://api.example' })).toThrow(/API_TOKEN/)
  const complete = Object.fromEntries(Object.keys(readSettings({})).map(key => [key, `own ${key}`]))
  const built = readSettings({ ...complete, ENV_NAME: 'production' })
  expect(applyAddress(built, address)).toEqual(built)
})

test('a misspelt environment stops the build', () => {
  expect(() => readSettings({ ENV_NAME: 'prod' })).toThrow(/prod/)
})
