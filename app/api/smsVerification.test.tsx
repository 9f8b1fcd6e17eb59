import { prepareApp } from '../testing/app'
import { renderInApp } from '../testing/hooks'
import {
  Refusal,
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
  ['the reason in the message', { status: 422, body: { message: 'Wrong code', errors: ['x'] } }, 'Wrong code'],
  ['a reason without a message', { status: 422, body: { error: 'Too late' } }, 'Too late'],
  ['no body', { status: 422, body: null }, ''],
  ['a server that has failed itself', { status: 503, body: { error: 'Service Unavailable' } }, undefined],
  ['a lost line', { drop: true }, undefined],
])('a refusal is told from other failures: %s', async (_name, answer, text) => {
  const app = await openApp({ customer: 503 })
  await app.ask('POST /practice/scenario', { match: 'POST /users/*', ...answer })
  const { result } = renderInApp(useSmsValidationMutation)
  const failure: unknown = await result.current
    .mutateAsync({ userId: 503, otp: '1234' })
    .catch((error: unknown) => error)
  expect(failure instanceof Refusal ? failure.message : undefined).toBe(text)
  expect((await app.requests()).map(({ path, body }) => [path, body])).toEqual([
    ['/api/v1/users/503/validation', { user: { otp: '1234' } }],
  ])
})
