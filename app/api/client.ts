import { getCurrentLocale } from '../i18n/locale'
import { setTextLocale } from '../i18n/translate'
import { device } from '../platform/device'
import { settings } from '../platform/settings'
import { getLocale, isUserAuthenticated } from '../selectors/session'
import { store } from '../state/store'
import type { Locale } from '../types/languages'
import { setDateLocale } from '../utils/dayjs'
import { getUserAgent } from '../utils/deviceInfo'
import type { ApiEndpoint } from './endpoints'
import { send, type HttpRequest } from './http'
import { addQuery, apiVersion, getFullURL } from './urls'

export type RequestOptions = Pick<HttpRequest, 'headers' | 'signal'>

/**
 * Sends to any address, with the given headers alone: those of the app are for the ordering server. `data` is the query
 * of a GET and the body of a POST or PUT.
 */
export const getMethod =
  (method: ApiEndpoint['method']) =>
  <Answer>(address: string, data?: object, options?: RequestOptions) => {
    if (method === 'GET') return send<Answer>(method, addQuery(address, { ...data }), options)
    return send<Answer>(method, address, { ...options, body: method === 'DELETE' ? undefined : data })
  }

/** How the app introduces itself to the ordering server. */
const getHeaders = (locale: Locale) => ({
  'Content-Type': 'application/json',
  Authorization: `Bearer ${settings.API_TOKEN}`,
  'Accept-Language': locale,
  // A browser writes its own and logs an error for every other.
  'User-Agent': device.platform === 'web' ? undefined : getUserAgent(),
})

let workflowLocale = getCurrentLocale()

/** The language of texts, dates and the workflows' requests from now on. */
export function setLocale(locale: Locale) {
  workflowLocale = locale
  setTextLocale(locale)
  setDateLocale(locale)
}

/** For the requests of workflows, which add the customer's token where it is needed. */
export const getWorkflowHeaders = () => getHeaders(workflowLocale)

/** For the requests of screens: made anew for each, so that it speaks for the customer who is signed in now. */
export function createApiClient(version = apiVersion) {
  const state = store.getState()
  const headers = { ...getHeaders(getLocale(state)), 'TARVEN-Auth-Token': isUserAuthenticated(state) }
  return <Answer>({ method, url, fullUrl = getFullURL(url, version) }: ApiEndpoint<Answer>, request?: HttpRequest) =>
    send<Answer>(method, fullUrl, { ...request, headers })
}
