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

test.each(['https://evil.example', 'http://localhost.evil.example', 'http://localhost:1@evil.example', 'localhost'])(
  'no link leads to %s',
  host => expect(applyAddress(readSettings({}), { host }).API_HOST).toBe('http://localhost:4010'),
)

test('a production build names what is missing, takes no practice value, and no address moves it', () => {
  expect(() => readSettings({ ENV_NAME: 'production', API_HOST: 'https://api.example' })).toThrow(/API_TOKEN/)
  const complete = Object.fromEntries(Object.keys(readSettings({})).map(key => [key, `https://own.example/${key}`]))
  const built = readSettings({ ...complete, ENV_NAME: 'production' })
  expect(applyAddress(built, address)).toEqual(built)
  const open = { ...complete, ENV_NAME: 'production', MASTERCARD_GATEWAY_URL: 'http://own.example' }
  expect(() => readSettings(open)).toThrow(/https.*: MASTERCARD_GATEWAY_URL$/)
})

test('an address may be given with a slash at its end or without', () => {
  const given = { API_HOST: 'https://api.example/', CARTS_WEB_ADDRESS: 'https://own.example/carts' }
  expect(readSettings({ ENV_NAME: 'staging', ...given })).toMatchObject({
    API_HOST: 'https://api.example',
    MASTERCARD_GATEWAY_URL: 'https://api.example/bank',
    CARTS_WEB_ADDRESS: 'https://own.example/carts/',
    WHATSAPP_CHAT_ADDRESS: 'https://chat.example/',
  })
})

test('a misspelt or a missing environment stops the build', () => {
  expect(() => readSettings({ API_HOST: 'https://api.example' })).toThrow(/ENV_NAME/)
  expect(() => readSettings({ ENV_NAME: 'prod' })).toThrow(/prod/)
})
