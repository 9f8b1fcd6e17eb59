import { render, screen } from '@testing-library/react-native'
import { createSurroundings } from '../../testing/surroundings'
import type { ApiError } from '../../types/failures'
import { processError } from '../../utils/failures'
import { ValidationError } from './SignInPage'

const answer = (status: number, data: unknown) => processError({ response: { status, data }, status })
const nothingKnown = 'Something went wrong. Please try again later.'

test.each<[string, ApiError | null, string]>([
  ['a refusal', { message: 'Invalid credentials', errors: ['Wrong'] }, 'Invalid credentials - Wrong'],
  ['a refusal with a list alone', answer(422, { errors: ['Number is taken'] }), 'Number is taken'],
  ['a broken server', answer(500, { error: 'Internal Server Error' }), nothingKnown],
  ['a gateway', answer(503, '<html>'), nothingKnown],
  ['a status in place of a reason', answer(404, { error: 'Not Found' }), nothingKnown],
  ['no connection', processError(new Error('Network Error')), nothingKnown],
  ['nothing', null, ''],
])('%s is told in words that a customer can read', (_, error, words) => {
  render(<ValidationError error={error} />, createSurroundings())
  expect(screen.getByRole('alert')).toHaveTextContent(words)
})
