import axios, { create as createHttpClient } from 'axios'
import { getCurrentLocale } from '../i18n/locale'
import { setTextLocale } from '../i18n/translate'
import { device } from '../platform/device'
import { settings } from '../platform/settings'
import { isUserAuthenticated, preferredLocaleSelector } from '../selectors/session'
import { store } from '../state/store'
import type { Locale } from '../types/countries'
import { setDateLocale } from '../utils/dayjs'
import { getUserAgent } from '../utils/deviceInfo'
import { apiVersion, getFullURL } from './addresses'
import type { ApiEndpoint } from './endpoints'

/** Headers without a value are left out. */
export type RequestOptions = { headers?: Record<string, string | undefined> }

/** A hotel's network answers every request with a page of its own, as a success. */
function refusePage(answer: unknown, _headers: unknown, status = 0) {
  if (typeof answer === 'string' && answer !== '' && status < 300) throw new Error('The answer is a page')
  return answer
}

const onlyRecords = { transformResponse: [axios.defaults.transformResponse ?? [], refusePage].flat() }

const http = createHttpClient(onlyRecords)

const senders = {
  GET: <Answer>(address: string, params?: object, options?: RequestOptions) =>
    http.get<Answer>(address, { ...options, params }),
  POST: <Answer>(address: string, body?: object, options?: RequestOptions) => http.post<Answer>(address, body, options),
  PUT: <Answer>(address: string, body?: object, options?: RequestOptions) => http.put<Answer>(address, body, options),
  DELETE: <Answer>(address: string, _body?: object, options?: RequestOptions) => http.delete<Answer>(address, options),
}

/** Sends to any address, with the given headers alone: those of the app are for the ordering server. */
export const getMethod = (method: ApiEndpoint['method']) => senders[method]

/** How the app introduces itself to the ordering server. */
const getHeaders = (locale = getCurrentLocale()) => ({
  headers: {
    'Content-Type': 'application/json',
    Authorization: `Bearer ${settings.API_TOKEN}`,
    'Accept-Language': locale,
    // A browser writes its own and logs an error for every other.
    'User-Agent': device.platform === 'web' ? undefined : getUserAgent(),
  },
})

let workflowLocale = getCurrentLocale()

/** The language of texts, dates and the workflows' requests from now on. */
export function setLocale(locale: Locale) {
  workflowLocale = locale
  setTextLocale(locale)
  setDateLocale(locale)
}

/** For the requests of workflows, which add the customer's token where it is needed. */
export const getWorkflowHeaders = () => getHeaders(workflowLocale).headers

/** For the requests of screens: made anew for each, so that it speaks for the customer who is signed in now. */
export function createApiClient(version = apiVersion) {
  const state = store.getState()
  return createHttpClient({
    ...onlyRecords,
    baseURL: getFullURL('', version),
    headers: {
      ...getHeaders(preferredLocaleSelector(state)).headers,
      'TARVEN-Auth-Token': isUserAuthenticated(state),
    },
  })
}
