import type { Configuration } from '../types/configuration'
import type { ApiError } from '../types/failures'
import { getFailureTexts, getReadableText, isAccountFailure, isFailure, processError } from './failures'

const unknown = { message: 'Unknown error', errors: ['Unknown'] }
const answered = (status: number, data?: unknown) => ({ response: { status, data }, status })

it.each<[string, unknown, unknown]>([
  ['no failure', undefined, unknown],
  ['no connection', new Error('Network Error'), unknown],
  [
    'a failure with a status of its own',
    { status: 502, error: 'bad gateway' },
    { message: '502', errors: ['bad gateway'] },
  ],
  ['503', answered(503, { error: 'closed', message: 'secret' }), { message: '503', errors: ['closed'] }],
  ['500 without a body', answered(500, ''), { message: '500', errors: ['Unknown'] }],
  ['502 with a page', answered(502, '<html>'), { message: '502', errors: ['Unknown'] }],
  ['417', answered(417, { error: 'too old' }), { message: '417', errors: [] }],
  ['417 without a body', answered(417, ''), unknown],
  ['422', answered(422, { message: 'x', errors: ['y'], field: 1 }), { message: 'x', errors: ['y'], field: 1 }],
  ['401', answered(401, { error: 'x' }), { error: 'x' }],
  [
    'words beside their fields',
    answered(422, { message: 'x', errors: { email: ['is taken', 'is long'], name: 'is short' } }),
    { message: 'x', errors: ['is taken', 'is long', 'is short'] },
  ],
  ['a record in place of a text', answered(400, { error: { code: 7, message: 'x' } }), { error: 'x' }],
  ['an empty list of errors', answered(422, { errors: [] }), unknown],
  ['a refusal with a message alone', answered(429, { message: 'x' }), { message: 'x', error: 'x' }],
  ['a refusal with a page', answered(403, '<html>'), unknown],
  ['a refusal that says nothing', answered(404, { id: 7 }), unknown],
])('%s gives a failure record', (_name, failure, record) => {
  expect(processError(failure)).toEqual(record)
  expect(isFailure(processError(failure))).toBe(true)
})

it.each<[unknown, boolean, boolean]>([
  [{ error: 'x' }, true, true],
  [{ errors: [] }, true, true],
  [{ message: 'x' }, false, true],
  [{ message: '' }, false, false],
  [{ error: null, id: 1 }, false, false],
  [[], false, false],
  ['', false, false],
  [undefined, false, false],
])('%j is a failure: %s, of an account: %s', (answer, failure, accountFailure) => {
  expect(isFailure(answer)).toBe(failure)
  expect(isAccountFailure(answer)).toBe(accountFailure)
})

it.each<[unknown, string[]]>([
  [{ errors: ['a', 'b'], error: 'c' }, ['a', 'b']],
  [{ errors: [], error: 'c' }, ['c']],
  [{ message: 'd' }, ['d']],
  [{ errors: { name: ['e'] } }, ['e']],
  [{ errors: [] }, []],
  ['', []],
])('%j complains of %j', (answer, texts) => {
  expect(getFailureTexts(answer)).toEqual(texts)
})

it.each([
  [['Internal Server Error'], ''],
  ['502 Bad Gateway', ''],
  ['500 - Internal Server Error', ''],
  ['100 points are missing', '100 points are missing'],
  ['الرقم مستخدم', 'الرقم مستخدم'],
  [['Not Found.', 'Unknown', 'Number is taken'], 'Number is taken'],
  ['Not found in our list', 'Not found in our list'],
  [undefined, ''],
])('of %j a customer can read "%s"', (texts, text) => expect(getReadableText(texts)).toBe(text))

it('leaves the answer its type', () => {
  const read = (answer: Configuration | ApiError) => (isFailure(answer) ? answer.errors : answer.featureFlags)
  expect(read({ featureFlags: { groupOrders: true } })).toEqual({ groupOrders: true })
})
