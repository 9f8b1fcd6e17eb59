import type { UnknownAction } from '@reduxjs/toolkit'
import { queryClient } from '../api/queryClient'
import { toasts } from '../platform/toasts'
import { errorsSelector } from '../selectors/errors'
import { getFavoriteLists } from '../selectors/favorites'
import { addToBasket, clearBasket } from '../state/basket'
import { doSetProducts } from '../state/catalogue'
import { doSetConfig } from '../state/configuration'
import { saveError } from '../state/errors'
import {
  addFavoriteList,
  addFavoriteListAsync,
  addFavoriteProductToListsAsync,
  deleteFavoriteListItemsAsync,
  deleteFavoriteListsAsync,
  doLoadFavoriteListToBasket,
  fetchFavoriteListsOnLogin,
  filterAndCopyListsByFavoriteProduct,
  incrementQuantity,
  initialiseCurrentListProducts,
  setFavoriteLists,
  setFavoriteListsAsync,
  updateFavoriteItem,
  updateFavoriteListAsync,
  updateFavoriteListProductQuantityAsync,
} from '../state/favorites'
import { copyOptions } from '../state/itemOptions'
import { doFetchProductsDone } from '../state/menus'
import { appStateChange } from '../state/session'
import { prepareApp } from '../testing/app'
import { makeMenuEntry, makeOption, makeProduct } from '../testing/catalogue'

const openApp = prepareApp()

/** Signed in, with the lists of the server: "Lunch" (81), "Family" (82) and "Sweet" (83). */
async function openLists() {
  const app = await openApp({
    customer: 501,
    before: [doSetConfig({ featureFlags: { enableDynamicFavoriteList: true } })],
  })
  app.dispatch(fetchFavoriteListsOnLogin())
  await app.action(setFavoriteLists)
  return app
}

it.each<[string, UnknownAction[], string | undefined, string]>([
  [
    'a new list',
    [addFavoriteListAsync({ name: 'Sport', favoriteListProducts: [{ productId: 150, quantity: 2 }] })],
    'Favorite list saved successfully',
    'Lunch 101x2 171x1, Family 110x2 130x3, Sweet 162x1, Sport 150x2',
  ],
  ['a new name', [updateFavoriteListAsync(81, 'Noon')], undefined, 'Noon 101x2 171x1, Family 110x2 130x3, Sweet 162x1'],
  ['a list that goes', [deleteFavoriteListsAsync(82)], 'Favorite list removed', 'Lunch 101x2 171x1, Sweet 162x1'],
  ['an entry that goes', [deleteFavoriteListItemsAsync(2)], undefined, 'Lunch 101x2, Family 110x2 130x3, Sweet 162x1'],
  [
    'a product in other lists',
    [
      filterAndCopyListsByFavoriteProduct(162),
      updateFavoriteItem({ favoriteListId: 83, productId: 162, quantity: 1 }),
      updateFavoriteItem({ favoriteListId: 81, productId: 162, quantity: 1 }),
      addFavoriteProductToListsAsync(162, 1),
    ],
    'Changes saved',
    'Lunch 101x2 171x1 162x1, Family 110x2 130x3, Sweet',
  ],
  [
    'a product in no list',
    [
      filterAndCopyListsByFavoriteProduct(162),
      updateFavoriteItem({ favoriteListId: 83, productId: 162, quantity: 1 }),
      addFavoriteProductToListsAsync(162, 1),
    ],
    'Changes saved',
    'Lunch 101x2 171x1, Family 110x2 130x3, Sweet',
  ],
])('%s reaches the server', async (_, actions, toast, lists) => {
  const app = await openLists()
  const last = toasts.getCurrent()?.id
  actions.forEach(app.dispatch)
  // Asked for again, the kept answer is out of date.
  const read = () => {
    app.dispatch(setFavoriteListsAsync())
    return getFavoriteLists(app.state())
      .map(list => [list.name, ...list.favoriteListProducts.map(entry => `${entry.productId}x${entry.quantity}`)])
      .map(words => words.join(' '))
      .join(', ')
  }
  await app.until(() => read() === lists)
  const shown = toasts.getCurrent()
  expect(shown?.id === last ? undefined : shown?.text).toBe(toast)
})

it('back in the app the customer finds what another phone has done to the lists', async () => {
  const app = await openLists()
  await app.ask('DELETE /api/v1/favorite_lists/82', undefined, 501)
  queryClient.clear()
  app.dispatch(appStateChange('active'))
  await app.until(() => getFavoriteLists(app.state()).length === 2)
})

it('of two lists deleted one right after the other neither stays', async () => {
  const app = await openLists()
  app.dispatch(deleteFavoriteListsAsync(81))
  app.dispatch(deleteFavoriteListsAsync(82))
  await app.until(() => getFavoriteLists(app.state()).length === 1)
})

it('of two dishes taken from a list one right after the other neither stays', async () => {
  const app = await openLists()
  const entries = () => getFavoriteLists(app.state()).find(({ id }) => id === 81)!.favoriteListProducts
  const [first, second] = entries()
  app.dispatch(deleteFavoriteListItemsAsync(first!.id))
  app.dispatch(deleteFavoriteListItemsAsync(second!.id))
  await app.until(() => !entries().some(({ id }) => id === first!.id || id === second!.id))
})

it('changed quantities are saved together, unchanged ones not at all', async () => {
  const app = await openLists()
  app.dispatch(initialiseCurrentListProducts(81))
  app.dispatch(updateFavoriteListProductQuantityAsync())
  const entry = getFavoriteLists(app.state())[0]!.favoriteListProducts[0]!
  app.dispatch(incrementQuantity(entry.id))
  app.dispatch(updateFavoriteListProductQuantityAsync())
  await app.until(async () => (await app.requests('PUT *')).length > 0)
  expect((await app.requests('PUT *')).map(({ body }) => body)).toEqual([
    { favoriteListProductBatch: [{ id: entry.id, quantity: 3 }] },
  ])
})

it.each<[string, UnknownAction, object]>([
  [
    'a refusal',
    addFavoriteListAsync({ name: 'x', favoriteListProducts: [] }),
    { status: 422, body: { errors: ['x'] } },
  ],
  ['an empty answer', deleteFavoriteListsAsync(81), { status: 200, body: null }],
  ['a lost signal', deleteFavoriteListItemsAsync(1), { drop: true }],
])('after %s the lists stay, and the screen can tell', async (_, action, answer) => {
  const app = await openLists()
  const lists = getFavoriteLists(app.state())
  await app.ask('POST /practice/scenario', { match: '* *favorite_list*', ...answer })
  app.dispatch(action)
  await app.action(saveError)
  expect(errorsSelector(app.state())?.errors).toHaveLength(1)
  expect(getFavoriteLists(app.state())).toEqual(lists)
})

it("lists that were asked for before a change don't take it back", async () => {
  const app = await openApp({
    customer: 501,
    before: [doSetConfig({ featureFlags: { enableDynamicFavoriteList: true } })],
  })
  await app.ask('POST /practice/scenario', { match: 'GET /favorite_lists', delayMs: 200, status: 200, body: [] })
  app.dispatch(fetchFavoriteListsOnLogin())
  app.dispatch(addFavoriteListAsync({ name: 'Sport', favoriteListProducts: [] }))
  await app.action(setFavoriteLists)
  expect(getFavoriteLists(app.state()).map(({ name }) => name)).toEqual(['Lunch', 'Family', 'Sweet', 'Sport'])
  expect(app.state().errors).toBeNull()
})

it('a heart that was not saved goes back to what the server knows', async () => {
  const app = await openLists()
  await app.ask('POST /practice/scenario', { match: 'PUT *', status: 500 })
  app.dispatch(filterAndCopyListsByFavoriteProduct(162))
  app.dispatch(updateFavoriteItem({ favoriteListId: 81, productId: 162, quantity: 1 }))
  app.dispatch(addFavoriteProductToListsAsync(162, 1))
  const isRead = () => app.actions().filter(type => type === setFavoriteLists.type).length === 2
  await app.until(isRead)
  expect(app.actions().filter(type => type === saveError.type)).toHaveLength(1)
})

it('what was deleted, though the answer was lost, is gone', async () => {
  const app = await openLists()
  await app.ask('POST /practice/scenario', { match: 'DELETE /*', times: 2, drop: true, after: true })
  app.dispatch(deleteFavoriteListItemsAsync(2))
  await app.until(() => getFavoriteLists(app.state())[0]?.favoriteListProducts.length === 1)
  app.dispatch(deleteFavoriteListsAsync(82))
  await app.until(() => getFavoriteLists(app.state()).length === 2)
})

it('a list that was made, though the answer was lost, is there', async () => {
  const app = await openLists()
  await app.ask('POST /practice/scenario', { match: 'POST /favorite_lists', drop: true, after: true })
  app.dispatch(addFavoriteListAsync({ name: 'Friday', favoriteListProducts: [{ productId: 101, quantity: 1 }] }))
  await app.until(() => getFavoriteLists(app.state()).some(({ name }) => name === 'Friday'))
})

it('lists that are lost at the start leave no failure for later screens', async () => {
  const app = await openApp({
    customer: 501,
    before: [doSetConfig({ featureFlags: { enableDynamicFavoriteList: true } })],
  })
  await app.ask('POST /practice/scenario', { match: 'GET /favorite_lists', status: 500, times: 2 })
  app.dispatch(fetchFavoriteListsOnLogin())
  await app.until(async () => (await app.requests('GET /favorite_lists')).length === 2)
  app.dispatch(setFavoriteListsAsync())
  await app.action(setFavoriteLists)
  expect(app.state().errors).toBeNull()
})

it('without a customer nothing is asked for', async () => {
  const app = await openApp()
  app.dispatch(setFavoriteListsAsync())
  app.dispatch(addFavoriteListAsync({ name: 'x', favoriteListProducts: [] }))
  expect(app.actions()).not.toContain(addFavoriteList.type)
  expect(await app.requests()).toEqual([])
})

describe('a list in the basket', () => {
  const spicy = makeProduct({ id: 42 })
  const burger = makeProduct({ id: 41, variations: [{ productId: 42, name: 'Spicy' }], options: [makeOption(1)] })
  const fries = makeProduct({ id: 43 })
  const gone = makeProduct({
    id: 44,
    oneTimeSchedule: { publishAt: '2020-01-01T00:00:00Z', expiresAt: '2020-01-02T00:00:00Z' },
  })
  const menu = [
    doSetProducts([burger, spicy, fries, gone]),
    doFetchProductsDone([burger, fries, gone].map(makeMenuEntry)),
  ]
  const load = (...productIds: number[]) =>
    doLoadFavoriteListToBasket({
      id: 1,
      name: 'Lunch',
      favoriteListProducts: productIds.map((productId, index) => ({ id: index + 1, productId, quantity: 1 })),
    })

  it.each<[string, UnknownAction[], string]>([
    ['leaves out what is not sold', [load(41, 44, 99, 43)], '41:41x1 43:43x1'],
    ['joins its own lines the second time', [load(41, 42), load(41, 42)], '41:41x2 42:41x2'],
    ['joins a line of the product', [addToBasket({ id: 1, item: fries, quantity: 2 }), load(43)], '1:43x3'],
    [
      'leaves a line with choices alone',
      [
        addToBasket({ id: 1, item: burger, quantity: 1 }),
        copyOptions({ lineId: 1, options: [makeOption(1, 2)] }),
        load(41),
      ],
      '1:41x1 41:41x1',
    ],
    ['never joins another product', [addToBasket({ id: 41, item: fries, quantity: 1 }), load(41)], '41:43x1 42:41x1'],
    ['counts a variation twice in one line', [load(42, 42)], '42:41x2'],
  ])('%s', async (_, actions, lines) => {
    const app = await openApp({ before: menu })
    app.dispatch(clearBasket())
    actions.forEach(app.dispatch)
    expect(
      app
        .state()
        .lineItems.map(({ id, productId, quantity }) => `${id}:${productId}x${quantity}`)
        .join(' '),
    ).toBe(lines)
    expect(app.routes().at(-1)?.name).toBe('Home')
  })

  it('names what it leaves out', async () => {
    const app = await openApp({ before: menu })
    app.dispatch(load(41, 44, 42, 99))
    expect(await app.press('OK')).toMatchObject({ title: '2 items are unavailable', message: gone.name })
  })
})
