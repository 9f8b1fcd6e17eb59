import type { Car } from '../app/types/cars'
import type { FavoriteProductList } from '../app/types/favorites'
import type { DriverStatus, OrderDetailsAnswer, OrderDeliveryMethod, PlacedOrder } from '../app/types/orders'
import { servePractice } from './testing'

const openWorld = servePractice()
type Ask = ReturnType<typeof openWorld>

const customer = 501

async function makeOrder(ask: Ask, fields: Record<string, unknown> = {}) {
  const body = { customerId: customer, deliveryMethod: 'pickup', items: [{ productId: 110, quantity: 2 }], ...fields }
  return (await ask<PlacedOrder>('POST /practice/orders', { body })).body
}

const read = async (ask: Ask, { id }: { id: number }) =>
  (await ask<OrderDetailsAnswer>(`GET /v1/orders/${id}`, { customer })).body

const wait = (ask: Ask, advanceSeconds: number) => ask('POST /practice/clock', { body: { advanceSeconds } })

const lives: [OrderDeliveryMethod, keyof PlacedOrder, string, string[]][] = [
  ['pickup', 'pickup', 'completed', ['Received', 'Preparing', 'Ready', 'Done']],
  ['home_delivery', 'delivery', 'delivered', ['Received', 'Preparing', 'Ready', 'On the way', 'Done']],
  ['curbside', 'curbside', 'delivered', ['Received', 'Preparing', 'Ready', 'On the way', 'Done']],
  ['in_store_order', 'inStoreOrder', 'completed', ['Received', 'Preparing', 'Ready', 'Done']],
  ['online_drive_thru', 'onlineDriveThru', 'served', ['Received', 'Preparing', 'Done']],
]

test.each(lives)('an order for %s lives to its end', async (deliveryMethod, part, end, labels) => {
  const ask = openWorld()
  const pushes = await ask.pushes(customer)
  const placed = await makeOrder(ask, { deliveryMethod, run: true })
  expect(placed.status).toBe('Processing')

  await wait(ask, 9)
  expect(await read(ask, placed)).toMatchObject({ order: { status: 'Submitted to POS' }, statusHistory: [] })
  await wait(ask, 117)
  expect((await read(ask, placed)).order.status).toBe('Accepted')
  await wait(ask, 180)

  const { order, statusHistory } = await read(ask, placed)
  expect(order[part]).toMatchObject({ status: end })
  expect(statusHistory?.map(({ status }) => status)).toEqual(labels)
  expect(statusHistory?.at(-1)).toMatchObject({ phase: 'completion', statusDescription: 'Enjoy your meal' })
  // One for each label, and those before the restaurant has accepted.
  const messages = await pushes()
  expect(messages).toHaveLength(labels.length + 2)
  expect(messages[0]?.data).toEqual({ event: 'order', orderId: String(placed.id) })
})

test('an order can be cancelled until its time is over', async () => {
  const ask = openWorld()
  const pushes = await ask.pushes(customer)
  const placed = await makeOrder(ask)
  expect(await ask(`DELETE /v1/orders/${placed.id}`, { customer })).toMatchObject({ status: 204, body: undefined })
  expect((await read(ask, placed)).order.status).toBe('Cancelled')
  expect(await pushes()).toHaveLength(1)

  const late = [
    placed,
    await makeOrder(ask, { ageSeconds: 124 }),
    await makeOrder(ask, { to: 'Accepted' }),
    await makeOrder(ask, { customerId: 502 }),
  ]
  const answers = await Promise.all(late.map(({ id }) => ask(`DELETE /v1/orders/${id}`, { customer })))
  expect(answers.map(({ status }) => status)).toEqual([422, 422, 422, 404])
  const inTime = await makeOrder(ask, { ageSeconds: 110 })
  expect((await ask(`DELETE /v1/orders/${inTime.id}`, { customer })).status).toBe(204)
})

test('a declined payment reaches the customer by push in their language, a silent one does not', async () => {
  const ask = openWorld()
  await ask(`PATCH /practice/customers/${customer}`, { body: { preferredLocale: 'ar' } })
  const pushes = await ask.pushes(customer)
  await ask('PATCH /practice/settings', { body: { payment: 'declined' } })
  const declined = await makeOrder(ask, { run: true })
  await ask('PATCH /practice/settings', { body: { payment: 'silent' } })
  const silent = await makeOrder(ask, { run: true })
  await wait(ask, 9)
  expect((await read(ask, declined)).order.status).toBe('Payment Failed')
  expect((await read(ask, silent)).order.status).toBe('Submitted to POS')
  expect((await pushes()).map(({ data }) => data['error'])).toEqual(['تم رفض البطاقة'])
})

test('the driver comes nearer with every look', async () => {
  const ask = openWorld()
  const placed = await makeOrder(ask, { deliveryMethod: 'home_delivery', to: 'prepared' })
  const find = () => ask<DriverStatus>(`GET /v1/orders/${placed.tarvenIdentifier}/driver_status`, { customer })
  expect((await find()).status).toBe(404)
  await ask(`POST /practice/orders/${placed.id}/advance`)
  const away = async () => {
    const { latitude, order } = (await find()).body
    return latitude - order.latitude
  }
  expect(await away()).toBeCloseTo(0.02)
  expect(await away()).toBeCloseTo(0.017)
})

test('kitchens with estimates name the time when they accept', async () => {
  const ask = openWorld()
  const normal = await makeOrder(ask, { branchId: 13, to: 'Submitted to POS' })
  expect(normal.orderEpt).toEqual({ orderType: 'normal', status: 'pending' })
  await ask(`POST /practice/orders/${normal.id}/advance`, { body: { to: 'Accepted' } })
  const pickupAt = normal.createdAt + 15 * 60
  expect((await read(ask, normal)).order).toMatchObject({ pickupAt, orderEpt: { status: 'estimated', pickupAt } })

  const bulk = await makeOrder(ask, { branchId: 13, items: [{ productId: 130, quantity: 60 }], to: 'collecting' })
  expect(bulk.orderEpt).toEqual({ orderType: 'super_bulk', status: 'pending' })
  const silent = await makeOrder(ask, { branchId: 18, to: 'completed' })
  expect(silent.orderEpt).toEqual({ orderType: 'normal', status: 'pending' })
})

test('who arrives is checked in before the answer, and stays so when the order is accepted', async () => {
  const ask = openWorld()
  const placed = await makeOrder(ask)
  await ask(`POST /v1/orders/${placed.id}/customer_arrival`, { customer })
  const arrived = { status: 'customer_arrived', customerArrival: { checkedIn: true } }
  expect((await read(ask, placed)).order.pickup).toEqual(arrived)
  await ask(`POST /practice/orders/${placed.id}/advance`, { body: { to: 'Accepted' } })
  expect((await read(ask, placed)).order.pickup).toEqual(arrived)
})

test('the list of orders ends with an empty page and speaks the language asked for', async () => {
  const ask = openWorld()
  const page = async (number: number) =>
    (
      await ask<PlacedOrder[]>(`GET /v1/orders?page=${number}`, {
        customer: 507,
        headers: { 'Accept-Language': 'ar' },
      })
    ).body
  const pages = await Promise.all([1, 2, 3, 4].map(page))
  expect(pages.map(({ length }) => length)).toEqual([10, 10, 5, 0])
  expect(pages[0]?.map(({ id }) => id)).toEqual([945, 944, 943, 942, 941, 940, 939, 938, 937, 936])
  expect(pages[0]?.[0]).toMatchObject({ branch: { name: 'العليا' }, items: [{ productName: 'برجر كلاسيك' }] })
})

test('a rating is taken once with its reasons', async () => {
  const ask = openWorld()
  const placed = await makeOrder(ask, { to: 'completed' })
  const path = `/v1/orders/${placed.id}/reviews`
  const { body } = await ask<{ id: number }>(`POST ${path}`, { customer, body: { review: { rating: 0 } } })
  expect((await read(ask, placed)).order.reviewSubmitted).toBe(true)
  const review = { negative_feedback: [1, 3], other_feedback: 'Cold fries' }
  expect((await ask(`PUT ${path}/${body.id}`, { customer, body: { review } })).status).toBe(200)
  expect((await ask(`PUT ${path}/${body.id + 1}`, { customer, body: { review } })).status).toBe(404)
})

test('a favourite that was removed stays removed', async () => {
  const ask = openWorld()
  const change = (method: string, path: string, favorite_name?: string | null) =>
    ask(`${method} /v1/orders/902/favorites${path}`, { customer, body: { favorite: { favorite_name } } })
  const favorites = async () =>
    (await ask<PlacedOrder[]>('GET /v1/favorites', { customer })).body.map(({ id, favoriteName }) => [id, favoriteName])

  await change('POST', '', 'Favorite order 2')
  await change('PUT', '/902', 'Wraps')
  expect(await favorites()).toEqual([
    [900, 'Favorite order 1'],
    [902, 'Wraps'],
  ])
  await change('DELETE', '/902')
  await change('PUT', '/902', null)
  expect(await favorites()).toEqual([[900, 'Favorite order 1']])
})

test('a product ends up in exactly the lists that were ticked', async () => {
  const ask = openWorld()
  const tick = (favoriteListIds: number[]) =>
    ask('PUT /v1/product/favorite_list_product_batches', {
      customer,
      body: { favoriteListProductBatch: { productId: 110, quantity: 1, favoriteListIds } },
    })
  const holders = async () =>
    (await ask<FavoriteProductList[]>('GET /v1/favorite_lists', { customer })).body
      .filter(list => list.favoriteListProducts.some(({ productId }) => productId === 110))
      .map(({ id }) => id)
  expect(await holders()).toEqual([82])
  await tick([81, 83])
  expect(await holders()).toEqual([81, 83])
  await tick([])
  expect(await holders()).toEqual([])
})

test('a car goes in with a code and comes out with a name; only saved ones are listed', async () => {
  const ask = openWorld()
  const car = { plateNumber: '77 XYZ', color: '#000000', shape: 8, saved: false }
  const added = await ask<Car>('POST /v1/cars', { customer, body: { car } })
  expect(added.body).toEqual({ ...car, id: 111, shape: 'COUPE' })
  expect((await ask<Car[]>('GET /v1/cars', { customer })).body.map(({ id }) => id)).toEqual([91])
  const refused = await ask('POST /v1/cars', { customer, body: { car: { ...car, shape: 13 } } })
  expect(refused).toMatchObject({ status: 422, body: { error: expect.any(String) as string } })
})
