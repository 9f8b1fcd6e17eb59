import { toasts } from '../platform/toasts'
import { getFavoritesOrderName } from '../selectors/orders'
import {
  doAddOrders,
  doSetFavoriteOrders,
  fetchFavoriteOrders,
  markFavorite,
  setOrderFavoriteName,
} from '../state/orders'
import { prepareApp } from '../testing/app'
import { makeOrder } from '../testing/orders'
import type { PlacedOrder } from '../types/orders'

const openApp = prepareApp()

async function openWithOrder() {
  const app = await openApp({ customer: 501 })
  const [order] = await app.ask<PlacedOrder[]>('GET /api/v1/orders?page=1', undefined, 501)
  const id = order!.id
  app.dispatch(doAddOrders([makeOrder({ id }), makeOrder({ id: 1, favoriteName: 'Favorite order 3' })]))
  await app.ask('DELETE /practice/log')
  const changes = async () =>
    (await app.requests(`* /orders/${id}/favorites*`)).map(({ method, body }) => [method, body])
  return { app, id, changes }
}

const named = (favorite_name: string | null) => ({ favorite: { favorite_name } })

it('a favourite gets the next free name, and loses it with the mark', async () => {
  const { app, id, changes } = await openWithOrder()
  app.dispatch(markFavorite(id, true, 'history'))
  await app.until(async () => (await changes()).length === 2)
  expect(await changes()).toEqual([
    ['POST', named('Favorite order 4')],
    ['PUT', named('Favorite order 4')],
  ])
  expect(app.state().orders.favorites).toMatchObject([{ id, favoriteName: 'Favorite order 4' }])

  await app.until(() => app.actions().filter(type => type === setOrderFavoriteName.type).length === 2)
  app.dispatch(markFavorite(id, false, 'home'))
  await app.until(async () => (await changes()).length === 4)
  expect((await changes()).slice(2).map(([method]) => method)).toEqual(['DELETE', 'PUT'])
  expect((await changes())[3]).toEqual(['PUT', named(null)])
  expect(app.state().orders.favorites).toEqual([])
})

it("favourites that were asked for before a mark don't take it back", async () => {
  const { app, id } = await openWithOrder()
  const old = [makeOrder({ id: 1, favorite: true })]
  await app.ask('POST /practice/scenario', { match: 'GET /favorites', delayMs: 200, status: 200, body: old })
  app.dispatch(fetchFavoriteOrders())
  app.dispatch(markFavorite(id, true, 'history'))
  const { payload } = await app.action(doSetFavoriteOrders)
  expect(payload.map(order => order.id)).toContain(id)
})

it.each([
  ['refused', { status: 500 }],
  ['lost', { drop: true }],
])('a mark that was %s does not show', async (_, failure) => {
  const { app, id, changes } = await openWithOrder()
  await app.ask('POST /practice/scenario', { match: 'POST *favorites', ...failure })
  app.dispatch(markFavorite(id, true, 'history'))
  await app.until(async () => (await changes()).length === 1)
  // A second one is taken: nothing hangs.
  app.dispatch(markFavorite(id, true, 'history'))
  await app.until(() => app.state().orders.favorites.length === 1)
  expect(app.actions().filter(type => type === 'UPDATE_ORDER_FAVORITE_STATE')).toHaveLength(1)
})

it('a name that the server refuses goes again, and the customer hears of it', async () => {
  const app = await openApp({ customer: 501 })
  app.dispatch(fetchFavoriteOrders())
  const [favorite] = (await app.action(doSetFavoriteOrders)).payload
  const getName = () => app.state().orders.favorites[0]?.favoriteName
  await app.ask('POST /practice/scenario', { match: 'PUT *', status: 500 })
  app.dispatch(setOrderFavoriteName(favorite!.id, 'Lunch'))
  expect(getName()).toBe('Lunch')
  await app.until(() => getName() === favorite!.favoriteName)
  expect(toasts.getCurrent()?.type).toBe('warning')
})

it('of two names given at once the first one stays, here and on the server', async () => {
  const { app, id, changes } = await openWithOrder()
  app.dispatch(setOrderFavoriteName(id, 'Lunch'))
  app.dispatch(setOrderFavoriteName(id, 'Dinner'))
  expect(getFavoritesOrderName(id)(app.state())).toBe('Dinner')
  await app.until(() => getFavoritesOrderName(id)(app.state()) === 'Lunch')
  expect(await changes()).toEqual([['PUT', named('Lunch')]])
})

it('a name that is given before the mark has arrived stays', async () => {
  const { app, id, changes } = await openWithOrder()
  await app.ask('POST /practice/scenario', { match: 'POST *favorites', delayMs: 300 })
  app.dispatch(markFavorite(id, true, 'history'))
  app.dispatch(setOrderFavoriteName(id, 'Friday'))
  await app.until(() => app.state().orders.favorites.length === 1)
  await app.until(async () => (await changes()).length === 3)
  expect((await changes()).at(-1)).toEqual(['PUT', named('Friday')])
  expect(getFavoritesOrderName(id)(app.state())).toBe('Friday')
})

it('two orders marked one right after the other are both favourites', async () => {
  const { app, id } = await openWithOrder()
  const [, other] = await app.ask<PlacedOrder[]>('GET /api/v1/orders?page=1', undefined, 501)
  app.dispatch(doAddOrders([makeOrder({ id: other!.id })]))
  app.dispatch(markFavorite(id, true, 'history'))
  app.dispatch(markFavorite(other!.id, true, 'history'))
  await app.until(() => app.state().orders.favorites.length === 2)
})
