import { call, delay, getContext, put, race, select, take, type SagaGenerator } from 'typed-redux-saga'
import { isUserAuthenticated } from '../selectors/session'
import { getIfShouldUpgrade } from '../selectors/versions'
import type { RootState } from '../state/rootReducer'
import { invalidateSession, invalidToken, signOut } from '../state/session'
import { setShouldUpgrade } from '../state/versions'
import type { ApiError } from '../types/failures'
import { EXPECTATION_FAILED, processError } from '../utils/failures'
import { getMethod, getWorkflowHeaders, type RequestOptions } from './client'
import type { ApiEndpoint } from './endpoints'
import { HttpFailure, isRefusal } from './http'
import { queryClient } from './queryClient'
import { getFullURL } from './urls'

export const UNAUTHORIZED = 401

/** What a workflow loads into the store, as `watchLoad` follows it. */
export type Load = {
  /** A request has failed that is worth another try. */
  isLost: boolean
  /** It is such a try: nobody waits for it. */
  isRepeated: boolean
}

let asked = 0

async function send<Answer>(endpoint: ApiEndpoint<Answer>, data?: object, options?: RequestOptions) {
  const { method, url, fullUrl = getFullURL(url), featureFlags, queryOptions } = endpoint
  const request = async ({ signal }: { signal?: AbortSignal } = {}) => {
    const headers = { ...getWorkflowHeaders(), ...options?.headers, ...featureFlags }
    return getMethod(method)<Answer>(fullUrl, data, { headers, signal })
  }
  if (method !== 'GET') return request()
  // What nobody keeps is asked anew: an answer on its way may be older than the change that this one asks about.
  const own = queryOptions ?? { gcTime: 0, queryKey: [fullUrl, data, options, ++asked] }
  // Every other answer is forgotten when the session ends.
  const meta = { isGeneral: !options?.headers?.['TARVEN-Auth-Token'] }
  return queryClient.fetchQuery<Answer>({ queryKey: [fullUrl, data, options], queryFn: request, meta, ...own })
}

/**
 * `makeApiCall` for a caller who wants to read the HTTP client's own failure. Nothing at all is sent, and nothing comes
 * back, while the app must be upgraded.
 */
export function* sendApiCall<Answer>(
  endpoint: ApiEndpoint<Answer>,
  data?: object,
  options?: RequestOptions,
): SagaGenerator<{ answer: Answer } | { failure: unknown } | undefined> {
  if (yield* select(getIfShouldUpgrade)) return undefined
  try {
    return { answer: yield* call(() => send(endpoint, data, options)) }
  } catch (failure) {
    const load = yield* getContext<Load | undefined>('load')
    if (load && !isRefusal(failure)) load.isLost = true
    const isRefused = failure instanceof HttpFailure && failure.status === UNAUTHORIZED
    const token = options?.headers?.['TARVEN-Auth-Token']
    // The token of a session that is over says nothing about the one that has begun since.
    const isCurrent = !!token && token === (yield* select(isUserAuthenticated))
    if (isRefused && isCurrent && endpoint.handleUnauthorized !== false) {
      yield* put(invalidToken())
      // The end of the session is told once. What was begun in it ends first, and doesn't tell of its failure, too.
      yield* delay(0)
    }
    return { failure }
  }
}

/**
 * The workflows' way to the ordering server: `const answer = yield* makeApiCall(apiEndpoints.config)`. It never throws.
 * It gives the answer, or the record of a failure (`isFailure` tells them apart), or nothing while the app must be
 * upgraded. `data` is the body of a POST or PUT and the query of a GET.
 */
export function* makeApiCall<Answer>(
  endpoint: ApiEndpoint<Answer>,
  data?: object,
  options?: RequestOptions,
): SagaGenerator<Answer | ApiError | undefined> {
  const result = yield* sendApiCall(endpoint, data, options)
  if (!result) return undefined
  if ('answer' in result) return result.answer
  const error = processError(result.failure)
  if (error.message === String(EXPECTATION_FAILED)) yield* put(setShouldUpgrade(true))
  return error
}

export const getCustomerHeaders = (state: RootState): RequestOptions => ({
  headers: { 'TARVEN-Auth-Token': isUserAuthenticated(state) },
})

/** The same in the name of the customer, if one is signed in. Once the session is over no answer comes: it would show for the next. */
export function* makeCustomerCall<Answer>(
  endpoint: ApiEndpoint<Answer>,
  data?: object,
): SagaGenerator<Answer | ApiError | undefined> {
  const options = yield* select(getCustomerHeaders)
  const { answer } = yield* race({
    answer: call(() => makeApiCall(endpoint, data, options)),
    hasLeft: take([signOut, invalidateSession]),
  })
  return answer
}

/** Sends what a workflow will soon ask for. Its own call then finds the answer, or the request on its way. */
export const askAhead = <Answer>(endpoint: ApiEndpoint<Answer>, data?: object, options?: RequestOptions) =>
  void send(endpoint, data, options).catch(() => undefined)

const PAGES_AHEAD = 4

/**
 * Every page of a kept list up to the first empty one, while the next ones are on their way. Gives what came in place of
 * a page when one fails. `hear` runs between the first page and the others.
 */
export function* askPages<Entry>(
  ask: (page: number) => ApiEndpoint<Entry[]>,
  data?: object,
  hear?: (firstPage: Entry[]) => Generator,
): SagaGenerator<Entry[] | ApiError | undefined> {
  const entries: Entry[] = []
  let fullPage = 0
  for (let page = 1; ; page++) {
    const answer = yield* makeApiCall(ask(page), data)
    if (!Array.isArray(answer)) return answer
    if (answer.length === 0) return entries
    entries.push(...answer)
    if (page === 1 && hear) yield* call(hear, answer)
    fullPage = Math.max(fullPage, answer.length)
    // After a shorter page only the empty one is left. A short list isn't worth many requests.
    const ahead = answer.length < fullPage ? 1 : Math.min(2 * page, PAGES_AHEAD)
    for (let next = page + 1; next <= page + ahead; next++) askAhead(ask(next), data)
  }
}
