import { QUERY_KEYS, queryClient } from '../api/queryClient'
import { dialogs } from '../platform/dialogs'
import { hasAnyFavoriteOrders } from '../selectors/orders'
import {
  doAddOrders,
  doCancelOrder,
  doFetchOrders,
  doSetFavoriteOrders,
  fetchFavoriteOrders,
  orderCancelDone,
  orderDriverStatusFetch,
  setIsLoadingMoreOrders,
} from '../state/orders'
import { appStateChange } from '../state/session'
import { prepareApp } from '../testing/app'
import type { PlacedOrder } from '../types/orders'
import { readOrders } from './orderList'

const openApp = prepareApp()

describe('the list', () => {
  it('grows page by page up to its end, and always begins again from the newest', async () => {
    const app = await openApp({ customer: 507 })
    const load = async (isNextPage?: boolean) => {
      app.dispatch(doFetchOrders(isNextPage))
      await app.until(async () => !(await app.action(setIsLoadingMoreOrders)).payload)
    }
    await load()
    for (let page = 2; page < 7; page++) await load(true)
    expect(app.state().orders.all).toHaveLength(25)
    await load()
    const pages = (await app.requests('GET /orders')).map(({ query }) => query['page'])
    expect(pages).toEqual(['1', '2', '3', '4', '1'])
  })

  it.each([
    ['coming back to the app', false, appStateChange('active')],
    ['scrolling on', true, doFetchOrders(true)],
  ])('is asked for again after a failure by %s', async (_, isNextPage, again) => {
    const app = await openApp({ customer: 507 })
    await app.ask('POST /practice/scenario', { match: 'GET /orders', status: 500, times: 2 })
    app.dispatch(doFetchOrders(isNextPage))
    await app.until(async () => !(await app.action(setIsLoadingMoreOrders)).payload)
    expect(app.state().orders.all).toEqual([])
    app.dispatch(again)
    await app.action(doAddOrders)
  })

  it('keeps the newer states when an older answer comes late', async () => {
    const app = await openApp({ customer: 501 })
    await app.ask('PATCH /practice/orders/900', { status: 'Accepted' })
    // The answer is made at once, and travels.
    await app.ask('POST /practice/scenario', { match: 'GET /orders', delayMs: 300, after: true })
    const late = app.run(readOrders)
    await app.until(async () => (await app.requests('GET /orders')).length === 1)
    await app.ask('PATCH /practice/orders/900', { status: 'Cancelled' })
    app.dispatch(doFetchOrders())
    await app.action(doAddOrders)
    expect(await late).toContainEqual(expect.objectContaining({ id: 900, status: 'Accepted' }))
    expect(app.state().orders.all.find(({ id }) => id === 900)?.status).toBe('Cancelled')
  })

  it('knows the favourites, also when another phone has taken back the last', async () => {
    const app = await openApp({ customer: 501 })
    app.dispatch(fetchFavoriteOrders())
    expect((await app.action(doSetFavoriteOrders)).payload).toMatchObject([{ id: 900 }])

    await app.ask('DELETE /api/v1/orders/900/favorites/900', undefined, 501)
    queryClient.clear()
    app.dispatch(fetchFavoriteOrders())
    await app.until(() => !hasAnyFavoriteOrders(app.state()))
  })
})

/** Whether the customer was told that the order goes on; the next test finds no dialog. */
function readRefusal() {
  const dialog = dialogs.getCurrent()
  if (dialog) dialogs.answer(dialog.id, 0)
  return !!dialog?.message?.startsWith('There was a problem in cancelling')
}

describe('a cancellation', () => {
  const order = { customerId: 501, deliveryMethod: 'pickup', branchId: 11, items: [{ productId: 110, quantity: 1 }] }

  it('shows on the ticket and in the list', async () => {
    const app = await openApp({ customer: 501 })
    const { id } = await app.ask<PlacedOrder>('POST /practice/orders', order)
    queryClient.setQueryData([QUERY_KEYS.FETCH_ORDER, id], {})
    app.dispatch(doCancelOrder(id))
    expect((await app.action(orderCancelDone)).payload).toBe(id)
    expect(queryClient.getQueryState([QUERY_KEYS.FETCH_ORDER, id])?.isInvalidated).toBe(true)
    await app.until(() => app.state().orders.all.some(other => other.id === id && other.status === 'Cancelled'))
  })

  it.each([
    ['done', { after: true }, orderCancelDone.type],
    ['not done', {}, undefined],
  ])('whose answer was lost is %s as the order says', async (_, fault, done) => {
    const app = await openApp({ customer: 501 })
    const { id } = await app.ask<PlacedOrder>('POST /practice/orders', order)
    await app.ask('POST /practice/scenario', { match: 'DELETE /orders/*', drop: true, ...fault })
    app.dispatch(doCancelOrder(id))
    if (done) await app.action(orderCancelDone)
    else await app.until(readRefusal)
    expect(app.actions().includes(orderCancelDone.type)).toBe(done !== undefined)
  })

  it('that is confirmed twice is one, and keeps no other order from being taken back', async () => {
    const app = await openApp({ customer: 501 })
    const { id } = await app.ask<PlacedOrder>('POST /practice/orders', order)
    const other = await app.ask<PlacedOrder>('POST /practice/orders', order)
    await app.ask('POST /practice/scenario', { match: 'DELETE /orders/*', delayMs: 100 })
    for (const order of [id, id, other.id]) app.dispatch(doCancelOrder(order))
    await app.until(() => app.actions().filter(type => type === orderCancelDone.type).length === 2)
    expect(await app.requests('DELETE /orders/*')).toHaveLength(2)
    expect(readRefusal()).toBe(false)
  })

  it('that comes too late is said', async () => {
    const app = await openApp({ customer: 501 })
    const { id } = await app.ask<PlacedOrder>('POST /practice/orders', { ...order, ageSeconds: 500 })
    app.dispatch(doCancelOrder(id))
    await app.until(readRefusal)
    expect(app.actions()).toEqual([doCancelOrder.type])
  })
})

it("looks for the driver by the order's number", async () => {
  const app = await openApp({ customer: 501 })
  const { tarvenIdentifier } = await app.ask<PlacedOrder>('POST /practice/orders', {
    customerId: 501,
    deliveryMethod: 'home_delivery',
    latitude: 24.714,
    longitude: 46.6732543,
    items: [{ productId: 110, quantity: 1 }],
    to: 'out_for_delivery',
  })
  for (const number of ['1', tarvenIdentifier]) {
    app.dispatch(orderDriverStatusFetch(number))
    expect(app.state().orders.driverStatusLoading).toBe(true)
    await app.until(() => !app.state().orders.driverStatusLoading)
  }
  expect(app.state().orders.driverStatus).toMatchObject([{ tarvenOrderId: tarvenIdentifier, fullName: 'Ali Karim' }])
})
