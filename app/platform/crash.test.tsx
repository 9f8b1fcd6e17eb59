import { init, type ErrorEvent } from '@sentry/react-native'
import './crash'

jest.mock('@sentry/react-native', () => ({ init: jest.fn(), reactNavigationIntegration: jest.fn() }))
jest.mock('./settings', () => ({
  settings: { ENV_NAME: 'staging', CRASH_REPORTS_DSN: 'https://key@reports.example/1' },
}))

test('no report tells the address of a request, also where the phone has noted it', async () => {
  const { beforeSend } = jest.mocked(init).mock.lastCall![0]
  const url = 'https://bank.example/session/SES_1'
  const event: ErrorEvent = {
    type: undefined,
    breadcrumbs: [{ category: 'http', data: { url } }, { category: 'touch' }],
  }
  expect(await beforeSend?.(event, {})).toMatchObject({ breadcrumbs: [{ category: 'touch' }] })
})
