import type { ApiError } from '../types/failures'

/** The server demands a newer app. */
export const EXPECTATION_FAILED = 417

/** From here on the server itself has failed. */
export const INTERNAL_SERVER_ERROR = 500

/** Stands in the record of a failure that says nothing itself. Nobody should read it. */
const NO_TEXT = 'Unknown'

const UNKNOWN_ERROR: ApiError = { message: 'Unknown error', errors: [NO_TEXT] }

const read = (record: unknown, field: string): unknown =>
  typeof record === 'object' && record !== null ? Reflect.get(record, field) : undefined

const isPresent = (value: unknown) => value !== undefined && value !== null

/** Tells a request's failure from its answer. An empty list of errors counts: the demand for a newer app has one. */
export const isFailure = (answer: unknown): answer is ApiError =>
  isPresent(read(answer, 'error')) || isPresent(read(answer, 'errors'))

/** For the answers about the customer's account: no customer record has a `message`, so that, too, is a refusal. */
export const isAccountFailure = (answer: unknown): answer is ApiError => isFailure(answer) || !!read(answer, 'message')

/** What an answer complains of. Nothing after the deletion of an account means that it is deleted. */
export function getFailureTexts(answer: unknown): string[] {
  if (!isAccountFailure(answer)) return []
  if (answer.errors?.length) return answer.errors
  const text = answer.error || answer.message
  return text ? [text] : []
}

/** What a customer can read of them, line by line. Where nothing is left, `generalErrors.somethingWentWrong` is said. */
export const getReadableText = (texts: string | string[] | null | undefined) =>
  [texts ?? []]
    .flat()
    .filter(text => text && text !== NO_TEXT)
    .join('\n')

/** Whether a record holds no more than a stand-in for words. */
export const saysNothing = ({ errors }: ApiError) => !!errors?.length && !getReadableText(errors)

/** Whether the server may have done what it was asked to: it gave no answer, an empty one, or it broke on the way. */
export const isAnswerLost = (answer: unknown) =>
  !isFailure(answer) || answer.message === UNKNOWN_ERROR.message || Number(answer.message) >= INTERNAL_SERVER_ERROR

/** Makes the failure record of whatever the HTTP client threw, or of nothing at all. */
export function processError(failure?: unknown): ApiError {
  const response = read(failure, 'response')
  const body = read(response, 'data')
  const status = read(body ? response : failure, 'status')
  if (typeof status === 'number' && status >= INTERNAL_SERVER_ERROR) {
    const error = read(body || failure, 'error')
    return { message: String(status), errors: [typeof error === 'string' ? error : NO_TEXT] }
  }
  if (!body) return UNKNOWN_ERROR
  if (status === EXPECTATION_FAILED) return { message: String(status), errors: [] }
  if (isFailure(body)) return body
  // A refusal must never pass for an answer, whoever wrote it: a gateway, a hotel's network.
  const message = read(body, 'message')
  return typeof message === 'string' && message ? { ...body, error: message } : UNKNOWN_ERROR
}
