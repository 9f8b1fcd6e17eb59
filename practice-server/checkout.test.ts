import { servePractice } from './testing'

const openWorld = servePractice()

const item = { productId: 110, quantity: 1 }
const basket = { deliveryMethod: 'pickup', restaurantId: 11, items: [item], discounts: [] }
const home = { latitude: 24.714, longitude: 46.6732543 }

const refusals: [string, number, unknown, unknown][] = [
  ['an unconfirmed telephone', 503, { basket }, { status: 403, body: { error: 'Forbidden' } }],
  ['nothing in it', 501, { basket: { ...basket, items: [] } }, { status: 422 }],
  ['half an item', 501, { basket: { ...basket, items: [{ ...item, quantity: 0.5 }] } }, { status: 422 }],
  [
    'a product that is sold out',
    501,
    { basket: { ...basket, items: [{ productId: 138, quantity: 1 }] } },
    { status: 422, body: { errors: ['Sweet Potato is not available'] } },
  ],
  [
    'a product that the branch does not sell',
    501,
    { basket: { ...basket, restaurantId: 12 } },
    { status: 422, body: { errors: ['Grilled Chicken Burger is not available'] } },
  ],
  [
    'a product of another country',
    501,
    { basket: { ...basket, items: [{ productId: 2110, quantity: 1 }] } },
    { status: 422, body: { errors: ['Grilled Chicken Burger is not available'] } },
  ],
  [
    'a closed branch',
    501,
    { basket: { ...basket, restaurantId: 14 } },
    { status: 422, body: { errors: ['This restaurant is closed now'] } },
  ],
  [
    'a point without delivery',
    501,
    { basket: { ...basket, deliveryMethod: 'home_delivery' }, latitude: 0, longitude: 0 },
    { status: 422, body: { errors: ['We do not deliver here yet'] } },
  ],
]

test.each(refusals)('a basket with %s is refused', async (_name, customer, body, answer) => {
  expect(await openWorld()('POST /v1/baskets', { customer, body })).toMatchObject(answer as object)
})

test('breakfast is sold in the morning of Riyadh, the midnight burger past the midnight of Saturday', async () => {
  const ask = openWorld()
  const order = async (time: string, productId: number) => {
    await ask('POST /practice/clock', { body: { now: Date.parse(time) / 1000 } })
    const body = { basket: { ...basket, items: [{ productId, quantity: 1 }] } }
    return (await ask('POST /v1/baskets', { customer: 501, body })).status
  }
  // 5 December 2026 is a Saturday.
  expect(await order('2026-12-05T04:59:00+03:00', 140)).toBe(422)
  expect(await order('2026-12-05T05:00:00+03:00', 140)).toBe(200)
  expect(await order('2026-12-05T11:00:00+03:00', 140)).toBe(422)
  expect(await order('2026-12-05T01:00:00+03:00', 145)).toBe(422)
  expect(await order('2026-12-05T22:00:00+03:00', 145)).toBe(200)
  expect(await order('2026-12-06T01:59:00+03:00', 145)).toBe(200)
})

test('a delivery costs its fee and is cooked by the nearest open branch', async () => {
  const ask = openWorld()
  const priced = await ask('POST /v1/baskets', {
    customer: 501,
    body: { basket: { ...basket, restaurantId: undefined, deliveryMethod: 'home_delivery' }, ...home },
  })
  expect(priced.body).toMatchObject({ totals: { total: 2300 + 1150 }, fees: [{ name: 'Delivery', total: 1150 }] })
  const placed = await ask('POST /v2/orders', {
    customer: 501,
    body: {
      order: { items: [item], type: 'home_delivery', ...home },
      payment_session: { token: 'tok_0127_1', amount: 3450, paymentGateway: 'checkoutcom', paymentBrand: 'CARD' },
    },
  })
  expect(placed.body).toMatchObject({ ...home, total: 3450, branch: { id: 11 }, delivery: { status: 'pending' } })
})

test('nonsense is refused with a text, wherever it is sent', async () => {
  const ask = openWorld()
  const calls = [
    'POST /v1/baskets',
    'POST /v1/orders',
    'POST /v1/group_orders',
    'POST /v2/orders',
    'POST /v1/payment/sessions',
    'POST /v1/payment_methods',
    'POST /v1/payment/3d_secure/check',
    'POST /v1/orders/900/reviews',
    'POST /v1/orders/900/favorites',
    'POST /v1/favorite_lists',
    'PUT /v1/product/favorite_list_product_batches',
    'POST /v1/cars',
    'POST /v1/carts',
    'POST /practice/orders',
    'POST /practice/push',
    'POST /practice/hyperpay',
    'POST /card-service/tokens',
  ]
  const bodies = ['null', '7', '[]', '{}', '{"order":{"items":[{}]},"cart":{"branchId":"x"},"car":[],"session":null}']
  for (const call of calls) {
    for (const body of bodies) {
      const answer = await ask<{ error?: string; errors?: string[] }>(call, { customer: 501, body })
      expect([call, body, Math.floor(answer.status / 100)]).toEqual([call, body, 4])
      expect(answer.body.error ?? answer.body.errors?.[0]).toMatch(/./)
    }
  }
})
