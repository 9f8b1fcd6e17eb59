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

/** The words of a refusal. Some stand beside their fields: {"email": ["is taken"]}. */
function findTexts(value: unknown): string[] {
  if (typeof value === 'string') return value ? [value] : []
  return typeof value === 'object' && value !== null ? Object.values(value).flatMap(findTexts) : []
}

/** Tells a request's failure from its answer. An empty list of errors counts: the demand for a newer app has one. */
export const isFailure = (answer: unknown): answer is ApiError =>
  isPresent(read(answer, 'error')) || isPresent(read(answer, 'errors'))

/** For the answers about the customer's account: no customer record has a `message`, so that, too, is a refusal. */
export const isAccountFailure = (answer: unknown): answer is ApiError => isFailure(answer) || !!read(answer, 'message')

/** What an answer complains of. Nothing after the deletion of an account means that it is deleted. */
export function getFailureTexts(answer: unknown) {
  const complaints = ['errors', 'error', 'message'].map(field => findTexts(read(answer, field)))
  return complaints.find(texts => texts.length > 0) ?? []
}

/** What servers and gateways call a status: "500", "Internal Server Error", "502 Bad Gateway". It gives nobody a reason. */
const isStatus = (text: string) =>
  /^\s*(\d{3}\b)?[\s:-]*((internal )?server error|bad (gateway|request)|service (temporarily )?unavailable|gateway time-?out|request time-?out|unauthori[sz]ed|forbidden|not found|conflict|unprocessable (entity|content)|too many requests)?[\s.]*$/i.test(
    text,
  )

/** What a customer can read of them, line by line. Where nothing is left, `generalErrors.somethingWentWrong` is said. */
export const getReadableText = (texts: string | string[] | null | undefined) =>
  [texts ?? []]
    .flat()
    .filter(text => text && text !== NO_TEXT && !isStatus(text))
    .join('\n')

/** The `message` of a record as a title; nothing where it is a mere status or a stand-in. */
export const getReadableTitle = (message: string | undefined) =>
  message && message !== UNKNOWN_ERROR.message && !isStatus(message) ? message : undefined

/** Whether a record holds no more than a stand-in for words. */
export const saysNothing = ({ errors }: ApiError) => !!errors?.length && !getReadableText(errors)

/** Whether the server may have done what it was asked to: it gave no answer, an empty one, or it broke on the way. */
export const isAnswerLost = (answer: unknown) =>
  !isFailure(answer) || answer.message === UNKNOWN_ERROR.message || Number(answer.message) >= INTERNAL_SERVER_ERROR

/** The server's own record, with its words as texts. */
const readRefusal = ({ message, error, errors, ...fields }: ApiError): ApiError => ({
  ...fields,
  ...(isPresent(message) && { message: findTexts(message).join('\n') }),
  // A refusal must never pass for an answer, not even that of a gateway or of a hotel's network.
  ...((isPresent(error) || !isPresent(errors)) && { error: findTexts(error ?? message).join('\n') }),
  ...(isPresent(errors) && { errors: findTexts(errors) }),
})

/** Makes the failure record of whatever the HTTP client threw, or of nothing at all. */
export function processError(failure?: unknown): ApiError {
  const response = read(failure, 'response')
  const body = read(response, 'data')
  const status = read(body ? response : failure, 'status')
  if (typeof status === 'number' && status >= INTERNAL_SERVER_ERROR) {
    const [text = NO_TEXT] = findTexts(read(body || failure, 'error'))
    return { message: String(status), errors: [text] }
  }
  if (body && status === EXPECTATION_FAILED) return { message: String(status), errors: [] }
  // Without a word it might pass for success: after the deletion of an account nothing else is looked at.
  return isAccountFailure(body) && getFailureTexts(body).length > 0 ? readRefusal(body) : UNKNOWN_ERROR
}

/** Of an answer about the customer's account that isn't what was asked for: its own complaint, or that it says nothing. */
export const getAccountFailure = (answer: unknown) => (isAccountFailure(answer) ? answer : processError())
