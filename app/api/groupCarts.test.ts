import { prepareApp } from '../testing/app'
import type { GroupCart } from '../types/groupOrders'
import { getCachedCurrentCart } from './cachedCarts'
import { groupOrderNotificationSubscriber, refetchCartUtil } from './groupCarts'

const openApp = prepareApp()

test('signed out there are no carts, and the server is not asked', async () => {
  const app = await openApp()
  expect(await refetchCartUtil()).toEqual([])
  expect(await app.requests('GET /carts')).toEqual([])
})

test('what nobody has chosen may be missing from the list', async () => {
  const app = await openApp({ customer: 501 })
  const body = [{ id: 1, baskets: [{ id: 2 }, { id: 3, items: [{ id: 4, choices: null }] }] }]
  await app.ask('POST /practice/scenario', { match: 'GET /carts', status: 200, body })
  const items = [{ id: 4, choices: [], comboChoices: [] }]
  expect((await refetchCartUtil())[0]?.baskets).toEqual([
    { id: 2, items: [] },
    { id: 3, items },
  ])
})

test('a host sees what friends add, however quickly they do it and however slowly the server answers', async () => {
  const app = await openApp({ customer: 501 })
  const cart = { deliveryMethod: 'pickup', branchId: 11 }
  const { nonSequentialId } = await app.ask<GroupCart>('POST /api/v1/carts', { cart }, 501)
  await refetchCartUtil()
  await app.ask(`POST /api/v1/carts/${nonSequentialId}/baskets`, { guestName: 'Omar' }, 502)
  await app.ask('POST /practice/scenario', { match: 'GET /carts', delayMs: 200, times: 1000 })
  const messages = setInterval(() => void groupOrderNotificationSubscriber(), 50)
  await app.until(() => getCachedCurrentCart()?.baskets.length === 2).finally(() => clearInterval(messages))
})
