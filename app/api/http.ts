import { INTERNAL_SERVER_ERROR } from '../utils/failures'
import { hearServerTime } from '../utils/orderClock'

/** Headers without a value are left out. `signal` calls the request off: it says nothing about the connection. */
export type HttpRequest = { headers?: Record<string, string | undefined>; body?: object; signal?: AbortSignal }

/** The server has refused. Where no answer came at all, the failure is that of `fetch`. */
export class HttpFailure extends Error {
  readonly status: number

  constructor(readonly response: { status: number; data: unknown }) {
    super(`Answered with ${response.status}`)
    this.status = response.status
  }
}

/** Whether the server has understood and says no: to ask once more changes nothing. */
export const isRefusal = (failure: unknown): failure is HttpFailure =>
  failure instanceof HttpFailure && failure.status < INTERNAL_SERVER_ERROR

/** No answer came in all the time that anybody waits for one. */
export class NoAnswer extends Error {}

/** For `then`: anything else in the place of a list would break the screen that shows it. */
export function requireList<Entry>(answer: Entry[]) {
  if (!Array.isArray(answer)) throw new Error('The answer is no list')
  return answer
}

/** What isn't JSON stays a text, and so does an empty answer: some servers write it as `null`. */
function parse(text: string): unknown {
  try {
    return JSON.parse(text) ?? ''
  } catch {
    return text
  }
}

/** In milliseconds. A server that never answers would cover a screen for ever. */
const LONGEST_WAIT = 60_000

/** Sends one request and gives the body of the answer. */
export async function send<Answer>(method: string, address: string, { headers = {}, body, signal }: HttpRequest = {}) {
  const limit = new AbortController()
  const giveUp = () => limit.abort()
  let isLate = false
  const timer = setTimeout(() => {
    isLate = true
    giveUp()
  }, LONGEST_WAIT)
  signal?.addEventListener('abort', giveUp)
  if (signal?.aborted) giveUp()
  try {
    return await ask<Answer>(method, address, { headers, body, signal: limit.signal })
  } catch (failure) {
    throw isLate ? new NoAnswer() : failure
  } finally {
    clearTimeout(timer)
    signal?.removeEventListener('abort', giveUp)
  }
}

async function ask<Answer>(method: string, address: string, { headers = {}, body, signal }: HttpRequest) {
  const given = new Headers()
  for (const [name, value] of Object.entries(headers)) if (value !== undefined) given.set(name, value)
  const answer = await fetch(address, { method, headers: given, body: body && JSON.stringify(body), signal })
  hearServerTime(answer.headers.get('Date'))
  const data = parse(await answer.text())
  if (!answer.ok) throw new HttpFailure({ status: answer.status, data })
  // A hotel's network answers every request with a page of its own, as a success. What was asked for can't be nothing:
  // kept as a list of cards or places it would break the screen.
  if (typeof data === 'string' && (data !== '' || method === 'GET')) throw new Error('The answer is a page, or empty')
  // What was deleted meanwhile may leave an empty place in a list.
  return (Array.isArray(data) ? data.filter(entry => entry !== null) : data) as Answer
}
