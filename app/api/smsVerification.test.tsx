import { prepareApp } from '../testing/app'
import { renderInApp } from '../testing/hooks'
import {
  setCachedVerification,
  useFetchSmsVerificationsQuery,
  useResendOtpMutation,
  useSmsValidationMutation,
} from './smsVerification'

const openApp = prepareApp()
const telephone = '00966503456789'

test('a new code changes how many are left', async () => {
  const app = await openApp({ customer: 503 })
  const { result } = renderInApp(() => ({
    verification: useFetchSmsVerificationsQuery(telephone),
    resending: useResendOtpMutation({ onSuccess: setCachedVerification }),
  }))
  const left = () => result.current.verification.data?.remainingAttempts
  await app.until(left)
  const before = left() ?? 0
  await result.current.resending.mutateAsync({ telephone })
  await app.until(() => left() === before - 1)
})

test.each([
  ['the reason in the message', { body: { message: 'Wrong code', errors: ['x'] } }, 'Wrong code'],
  ['a reason without a message', { body: { error: 'Too late' } }, 'Too late'],
  ['no body', { body: null }, '422'],
])('a refused code: %s', async (_name, answer, message) => {
  const app = await openApp({ customer: 503 })
  await app.ask('POST /practice/scenario', { match: 'POST /users/*', status: 422, ...answer })
  const { result } = renderInApp(useSmsValidationMutation)
  await expect(result.current.mutateAsync({ userId: 503, otp: '1234' })).rejects.toThrow(message)
  expect((await app.requests()).map(({ path, body }) => [path, body])).toEqual([
    ['/api/v1/users/503/validation', { user: { otp: '1234' } }],
  ])
})
