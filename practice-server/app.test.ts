/*
 * Checks what holds for the whole server rather than for one feature: refusals and their status,
 * who must identify themselves, the headers a page of another origin needs, and the separation of
 * worlds. Each test opens a world of its own and talks to it through ask, which takes method and
 * path as one string.
 */
import { servePractice } from './testing'

const openWorld = servePractice()

test('bad requests get a clear refusal, and the server lives on', async () => {
  const ask = openWorld()
  // Wrong twice, in name and in the absent latitude, so one refusal has to report both. The s flag
  // of its pattern lets the match run across the line break between the errors.
  const register = { customer: 501, body: { deliveryLocation: { name: 7 } } }
  // Call, request, expected status, pattern for the joined errors. %E0%A4%A is a broken
  // percent-encoding and constructor is a name that plain objects inherit; both must end as an
  // ordinary 404.
  const cases: [string, Parameters<typeof ask>[1], number, RegExp][] = [
    ['GET /v1/nothing', {}, 404, /Not found/],
    ['POST /v1/sessions', { body: '{"session":' }, 400, /no JSON/],
    ['POST /v1/sessions', {}, 422, /body: /],
    ['POST /v1/sessions', { body: [] }, 422, /body: /],
    ['POST /v1/sessions', { body: { session: { telephone: '+966501234567' } } }, 422, /session\.password: /],
    ['POST /v1/delivery_locations', register, 422, /deliveryLocation\.name: .*deliveryLocation\.latitude: /s],
    ['GET /v1/products?page=two', {}, 422, /page: /],
    ['GET /v1/products?page=0', {}, 422, /page: /],
    ['GET /v1/branches/99', {}, 404, /Not found/],
    ['GET /v1/branches/%E0%A4%A/menu_items', {}, 404, /Not found/],
    ['GET /v1/delivery_availability?latitude=here', {}, 422, /latitude: /],
    ['GET /pictures/product/101/9x9.svg', {}, 404, /Not found/],
    ['GET /pictures/icon/constructor.svg', {}, 404, /Not found/],
    ['PATCH /practice/products/150', { body: { price: 'much' } }, 422, /price: must be a number/],
    ['PATCH /practice/settings', { body: { paec: 5 } }, 422, /paec/],
  ]
  for (const [call, request, status, text] of cases) {
    const answer = await ask<{ errors: string[] }>(call, request)
    // The call stands beside the status so that a failing row names itself.
    expect([call, answer.status]).toEqual([call, status])
    expect(answer.body.errors.join('\n')).toMatch(text)
  }
  expect((await ask('GET /v1/config')).status).toBe(200)
})

test('a world needs a name, a customer a living token', async () => {
  const ask = openWorld()
  expect((await ask('GET /v1/config', { headers: { Authorization: '' } })).status).toBe(401)
  expect(await ask('GET /v1/delivery_locations', { customer: 999 })).toMatchObject({
    status: 401,
    body: { errors: ['Please sign in again'] },
  })
})

test('any page may ask, and every answer may be read by it', async () => {
  const ask = openWorld()
  const wanted = { 'Access-Control-Request-Headers': 'tarven-auth-token,x_asynchronouspayment' }
  const preflight = await ask('OPTIONS /v1/orders', { headers: wanted })
  expect(preflight.status).toBe(204)
  expect(preflight.headers.get('Access-Control-Allow-Headers')).toBe('tarven-auth-token,x_asynchronouspayment')
  // Failures count too: without the header a page couldn't read why it was refused.
  for (const call of ['GET /v1/config', 'GET /v1/nothing', 'POST /v1/users', 'GET /pictures/product/101/1x1.svg']) {
    expect((await ask(call)).headers.get('Access-Control-Allow-Origin')).toBe('*')
  }
  expect((await ask('GET /v1/nothing')).headers.get('Cache-Control')).toBe('no-store')
})

test('worlds never see each other', async () => {
  const [one, other] = [openWorld(), openWorld()]
  await one('PATCH /practice/products/150', { body: { price: 1 } })
  const find = async (ask: typeof one) =>
    (await ask<{ price: number }>('GET /v2/products/150?channel=pickup&branchId=11')).body.price
  // The second world keeps the price 1100 although the first has changed its own to 1.
  expect([await find(one), await find(other)]).toEqual([1, 1100])
})
