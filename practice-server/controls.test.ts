import { servePractice } from './testing'
import type { LoggedRequest } from './world'

const openWorld = servePractice()

test('a scenario answers the next matching calls, and those only', async () => {
  const ask = openWorld()
  const play = async (scenario: object) =>
    expect((await ask('POST /practice/scenario', { body: scenario })).status).toBe(200)
  const statuses = async (...calls: string[]) => {
    const found = []
    for (const call of calls) found.push((await ask(call, { customer: 501 })).status)
    return found
  }
  await play({ match: 'GET /v1/*', times: 2, status: 500 })
  expect(await statuses('GET /v1/config')).toEqual([200])
  await ask('DELETE /practice/scenario')

  await play({ match: 'GET /config', times: 2, status: 417, body: null })
  expect(await statuses('GET /v1/countries', 'GET /v1/config', 'GET /v1/config', 'GET /v1/config')).toEqual([
    200, 417, 417, 200,
  ])
  await play({ match: 'GET *', status: 401, customer: 502 })
  expect(await statuses('GET /v1/config')).toEqual([200])
  expect((await ask('GET /v1/config', { customer: 502 })).status).toBe(401)
})

test('a scenario can cut the line, before or after the work is done', async () => {
  const ask = openWorld()
  const body = { deliveryLocation: { name: 'Gym', latitude: 24.7, longitude: 46.7 } }
  const save = () => ask('POST /v1/delivery_locations', { customer: 502, body })
  const count = async () => (await ask<unknown[]>('GET /v1/delivery_locations', { customer: 502 })).body.length
  await ask('POST /practice/scenario', { body: { match: 'POST /delivery_locations', drop: true } })
  await expect(save()).rejects.toThrow()
  expect(await count()).toBe(0)
  await ask('POST /practice/scenario', { body: { match: 'POST /delivery_locations', drop: true, after: true } })
  await expect(save()).rejects.toThrow()
  expect(await count()).toBe(1)
})

test('the log tells who asked for what', async () => {
  const ask = openWorld()
  await ask('GET /v1/products?page=2&delivery_method=pickup', { customer: 501 })
  await ask('POST /v1/sessions', { body: { session: { telephone: '1', password: '2' } } })
  await ask('GET /practice/state')
  const { body: log } = await ask<LoggedRequest[]>('GET /practice/log')
  expect(log).toMatchObject([
    { n: 1, method: 'GET', path: '/api/v1/products', query: { page: '2' }, status: 200, customerId: 501 },
    { n: 2, method: 'POST', body: { session: { telephone: '1' } }, status: 401 },
  ])
  expect((await ask<LoggedRequest[]>('GET /practice/log?since=1')).body).toHaveLength(1)
  expect((await ask<LoggedRequest[]>('GET /practice/log?match=GET+/products')).body).toHaveLength(1)
})

test('settings are merged, null removes a field, and a reset brings all back', async () => {
  const ask = openWorld()
  const readConfig = async () =>
    (await ask<{ featureFlags: object; adminConfiguration: object }>('GET /v1/config')).body
  await ask('PATCH /practice/settings', {
    body: { featureFlags: { enableNationalDayCampaign: null }, adminConfiguration: { orderBasketTotal: 6000 } },
  })
  const changed = await readConfig()
  expect(changed.adminConfiguration).toMatchObject({ orderBasketTotal: 6000, cancellationWindowSeconds: 120 })
  expect(changed.featureFlags).not.toHaveProperty('enableNationalDayCampaign')
  await ask('PATCH /practice/customers/501', { body: { rememberToken: 'expired' } })
  expect((await ask('GET /v1/feature_flags', { customer: 501 })).status).toBe(401)
  await ask('POST /practice/reset')
  expect(await readConfig()).toMatchObject({
    featureFlags: { enableNationalDayCampaign: false },
    adminConfiguration: { orderBasketTotal: 200000 },
  })
  expect((await ask('GET /v1/feature_flags', { customer: 501 })).status).toBe(200)
})
