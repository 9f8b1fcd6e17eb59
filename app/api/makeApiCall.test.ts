import { onlineManager } from '@tanstack/react-query'
import { doLoginUserDone, invalidToken, signOut } from '../state/session'
import { setShouldUpgrade } from '../state/versions'
import { prepareApp } from '../testing/app'
import { user } from '../testing/session'
import { isFailure } from '../utils/failures'
import { createApiClient, setLocale } from './client'
import { apiEndpoints, get, type ApiEndpoint } from './endpoints'
import { makeApiCall, makeCustomerCall } from './makeApiCall'

const openApp = prepareApp()
const signedIn = { headers: { 'TARVEN-Auth-Token': 'tok-501' } }
const unknownError = { message: 'Unknown error', errors: ['Unknown'] }

type Scenario = { match: string; times?: number; status?: number; body?: unknown; drop?: boolean }

async function call(endpoint: ApiEndpoint, scenario: Scenario, customer?: number) {
  const app = await openApp({ customer })
  await app.ask('POST /practice/scenario', { times: 2, ...scenario })
  const result = await app.run(() => makeApiCall(endpoint, undefined, signedIn))
  return { app, result }
}

describe('a failure', () => {
  it.each([
    ['a refusal is as the server sent it', { status: 422, body: { error: 'No' } }, { error: 'No' }],
    ['a broken server', { status: 503, body: { error: 'Busy' } }, { message: '503', errors: ['Busy'] }],
    ['no signal', { drop: true }, unknownError],
    ['the page of a hotel network', { status: 200, body: '<html></html>' }, unknownError],
    ['nothing in place of what was asked for', { status: 200, body: null }, unknownError],
  ])('%s', async (_, scenario, expected) => {
    const { app, result } = await call(apiEndpoints.config, { match: 'GET /config', ...scenario })
    expect(result).toEqual(expected)
    // A GET is tried once more, and the next one isn't answered by the failure.
    expect(await app.requests('GET /config')).toHaveLength(2)
    expect(isFailure(await app.run(() => makeApiCall(apiEndpoints.config)))).toBe(false)
  })

  it('comes also while the phone counts as offline', async () => {
    onlineManager.setOnline(false)
    const { result } = await call(apiEndpoints.config, { match: 'GET /config', drop: true })
    onlineManager.setOnline(true)
    expect(result).toEqual(unknownError)
  })
})

describe('a refused token', () => {
  const refusal = { errors: ['Please sign in again'] }

  it.each([
    ['ends the session', 1, apiEndpoints.updateUser, 'PUT /users'],
    ['ends it once, although a GET is tried twice', 1, apiEndpoints.listOrders(1), 'GET /orders'],
    ['is a plain failure for some calls', 0, apiEndpoints.login, 'POST /sessions'],
  ])('%s', async (_, ends, endpoint, match) => {
    const { app, result } = await call(endpoint, { match, status: 401, body: refusal }, 501)
    expect(result).toEqual(refusal)
    expect(app.actions().filter(type => type === invalidToken.type)).toHaveLength(ends)
  })
})

describe('the demand for a newer app', () => {
  it('ends all requests', async () => {
    const { app, result } = await call(apiEndpoints.login, { match: '*', status: 417, body: { error: 'Upgrade' } })
    expect(result).toEqual({ message: '417', errors: [] })
    expect(app.actions()).toEqual([setShouldUpgrade.type])
    expect(await app.run(() => makeApiCall(apiEndpoints.config))).toBeUndefined()
    expect(await app.requests()).toHaveLength(1)
  })

  it('needs a body', async () => {
    const { app, result } = await call(apiEndpoints.login, { match: '*', status: 417, body: null })
    expect(result).toEqual(unknownError)
    expect(app.actions()).toEqual([])
  })
})

it('an answer is used again only as long as it is fresh', async () => {
  const app = await openApp({ customer: 501 })
  for (const endpoint of [
    apiEndpoints.config,
    apiEndpoints.config,
    apiEndpoints.listOrders(1),
    apiEndpoints.listOrders(1),
  ])
    await app.run(() => makeApiCall<unknown>(endpoint, undefined, signedIn))
  expect(await app.requests('GET /config')).toHaveLength(1)
  expect(await app.requests('GET /orders')).toHaveLength(2)
})

it('what a customer has asked for does not come after the sign-out', async () => {
  const app = await openApp({ customer: 501 })
  await app.ask('POST /practice/scenario', { match: 'POST /cars', delayMs: 30 })
  const car = { plateNumber: '55 XYZ', color: '#F0F0F0', shape: 1, saved: true }
  const answer = app.run(() => makeCustomerCall(apiEndpoints.saveNewCar(), { car }))
  app.dispatch(signOut())
  expect(await answer).toBeUndefined()
})

it('data is the query of a GET and the body of all others but DELETE', async () => {
  const app = await openApp()
  const data = { latitude: 1, longitude: undefined }
  await app.run(() => makeApiCall(apiEndpoints.discounts(), data))
  await app.run(() => makeApiCall(apiEndpoints.login, data))
  await app.run(() => makeApiCall(apiEndpoints.deleteUser, data))
  expect((await app.requests()).map(({ query, body }) => ({ query, body }))).toEqual([
    { query: { latitude: '1' } },
    { query: {}, body: { latitude: 1 } },
    { query: {} },
  ])
})

it('the requests of screens speak for whoever is signed in, those of workflows only when told to', async () => {
  const app = await openApp()
  await createApiClient()(apiEndpoints.config)
  app.dispatch(doLoginUserDone({ ...user, preferredLocale: 'ar', rememberToken: 'tok-501' }))
  await createApiClient('api/v2')(get('/branches'))
  app.dispatch(doLoginUserDone({ ...user, preferredLocale: null, rememberToken: 'tok-501' }))
  await createApiClient()(get('/area_alerts'))
  await app.run(() => makeApiCall(apiEndpoints.order))
  setLocale('ar')
  await app.run(() => makeApiCall(apiEndpoints.countries))
  const seen = Object.fromEntries((await app.requests()).map(({ path, headers }) => [path, headers]))
  expect(seen).toMatchObject({
    '/api/v1/config': { 'accept-language': 'en' },
    '/api/v2/branches': { 'accept-language': 'ar', 'tarven-auth-token': 'tok-501' },
    '/api/v1/orders': { 'accept-language': 'en', x_asynchronouspayment: 'true' },
    '/api/v1/area_alerts': { 'accept-language': 'en' },
    '/api/v1/countries': { 'accept-language': 'ar' },
  })
  for (const path of ['config', 'orders', 'countries'])
    expect(seen[`/api/v1/${path}`]).not.toHaveProperty('tarven-auth-token')
})
