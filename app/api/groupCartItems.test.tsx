import { translate } from '../i18n/translate'
import { dialogs } from '../platform/dialogs'
import { doLoginUserDone, signOut } from '../state/session'
import { prepareApp } from '../testing/app'
import { makeProduct } from '../testing/catalogue'
import { renderInApp } from '../testing/hooks'
import type { GroupCart } from '../types/groupOrders'
import type { User } from '../types/session'
import { getAllCachedCarts, getCachedOwnerBasket } from './cachedCarts'
import { useCreateBasketItemMutation, useDeleteBasketItemMutation, useUpdateBasketItemMutation } from './groupCartItems'
import { groupOrderNotificationSubscriber, refetchCartUtil } from './groupCarts'

const openApp = prepareApp()
const host = 501

/** A group order whose host has two burgers ("old"), and the changes that a screen makes to it. */
async function openGroupOrder() {
  const app = await openApp({ customer: host })
  const body = { cart: { deliveryMethod: 'pickup', branchId: 11 } }
  const cart = await app.ask<GroupCart>('POST /api/v1/carts', body, host)
  const make = (clientId: string, quantity = 2) => ({
    cartId: String(cart.id),
    basketId: String(cart.baskets[0]?.id),
    clientId,
    productId: 101,
    quantity,
    choices: [{ optionId: 31, choiceId: 312, receiptName: { en: 'Cheese', ar: 'Cheese' } }],
    comboChoices: [],
    userId: host,
    each: 1650,
    itemName: 'Burger',
    basketPayload: { item: makeProduct({ id: 101, name: 'Burger', price: 10 }), quantity, lineId: 0 },
  })
  const { result } = renderInApp(() => ({
    add: useCreateBasketItemMutation(translate).mutateAsync,
    update: useUpdateBasketItemMutation(translate).mutateAsync,
    remove: useDeleteBasketItemMutation(translate).mutateAsync,
  }))
  const changes = result.current
  await changes.add(make('old'))
  await refetchCartUtil()
  const shown = () => getCachedOwnerBasket(host)?.items.map(item => [item.clientId, item.quantity, item.total])
  return { app, make, changes, shown }
}

type Change = keyof Awaited<ReturnType<typeof openGroupOrder>>['changes']

const old = ['old', 2, 3300]

const changes: {
  change: Change
  clientId: string
  quantity: number
  atOnce: unknown
  priced: unknown
  refused: string
}[] = [
  {
    change: 'add',
    clientId: 'new',
    quantity: 3,
    atOnce: [old, ['new', 3, 4950]],
    priced: [old, ['new', 3, 4950]],
    refused: 'Adding item Burger to basket failed. Please try again.',
  },
  {
    change: 'update',
    clientId: 'old',
    quantity: 3,
    atOnce: [['old', 3, 4950]],
    priced: [['old', 3, 4950]],
    refused: 'Updating item Burger in basket failed. Please try again.',
  },
  {
    change: 'remove',
    clientId: 'old',
    quantity: 0,
    atOnce: [],
    priced: [],
    refused: 'Deleting item Burger from basket failed. Please try again.',
  },
]

describe.each(changes)('$change', ({ change, clientId, quantity, atOnce, priced, refused }) => {
  test('shows at once, then as the server prices it', async () => {
    const { app, make, changes, shown } = await openGroupOrder()
    await app.ask('POST /practice/scenario', { match: '* /carts/*', delayMs: 50 })
    const running = changes[change](make(clientId, quantity))
    await Promise.resolve()
    expect(shown()).toEqual(atOnce)
    await running
    expect(shown()).toEqual(priced)
  })

  test('goes away when the server refuses it', async () => {
    const { app, make, changes, shown } = await openGroupOrder()
    await app.ask('POST /practice/scenario', { match: '* /carts/*', status: 401, body: { errors: ['No'] } })
    await expect(changes[change](make(clientId, quantity))).rejects.toThrow('Error')
    expect(shown()).toEqual([old])
    expect(await app.press('Dismiss')).toMatchObject({ title: 'Group Order', message: refused })
    expect(app.actions()).not.toContain('INVALID_TOKEN')
  })

  test('stays when the list cannot be read afterwards', async () => {
    const { app, make, changes, shown } = await openGroupOrder()
    await app.ask('POST /practice/scenario', { match: 'GET /carts', times: 2, status: 500 })
    await changes[change](make(clientId, quantity))
    expect(shown()).toEqual(atOnce)
    expect(dialogs.getCurrent()).toBeUndefined()
  })
})

test('adding and changing name the item each in its own way, without the names of its choices', async () => {
  const { app, make, changes } = await openGroupOrder()
  await changes.update(make('old'))
  const bodies = (await app.requests('* /carts/*')).map(({ body }) => body)
  const item = { quantity: 2, choices: [{ optionId: 31, choiceId: 312 }], comboChoices: [] }
  expect(bodies).toEqual([
    { item: { client_id: 'old', product_id: '101', ...item } },
    { item: { clientId: 'old', productId: 101, ...item } },
  ])
})

test('a change that ends while an older list is on its way stays', async () => {
  const { app, make, changes, shown } = await openGroupOrder()
  await app.ask('POST /practice/scenario', {
    match: 'GET /carts',
    times: 1,
    delayMs: 150,
    status: 200,
    body: getAllCachedCarts(),
  })
  const first = changes.add(make('first'))
  await app.until(async () => (await app.requests('GET /carts')).length === 3)
  await Promise.all([first, changes.add(make('second'))])
  expect(shown()?.map(([clientId]) => clientId)).toEqual(['old', 'first', 'second'])
})

test('the last of quick changes counts, whichever answer is slow and whatever is read meanwhile', async () => {
  const { app, make, changes, shown } = await openGroupOrder()
  await app.ask('POST /practice/scenario', { match: 'PUT /carts/*', times: 1, delayMs: 80 })
  const quick = [changes.update(make('old', 3)), changes.update(make('old', 4)), changes.add(make('new'))]
  await app.until(async () => (await app.requests('PUT /carts/*')).length)
  // Another member has changed the cart: a message comes.
  await groupOrderNotificationSubscriber()
  expect(shown()?.map(([clientId, quantity]) => [clientId, quantity])).toEqual([
    ['old', 4],
    ['new', 2],
  ])
  await Promise.all(quick)
  expect(shown()).toEqual([
    ['old', 4, 6600],
    ['new', 2, 3300],
  ])
})

test.each<[Change, string, [string, number][]]>([
  [
    'add',
    'new',
    [
      ['old', 2],
      ['new', 3],
    ],
  ],
  ['update', 'old', [['old', 3]]],
  ['remove', 'old', []],
])(
  '%s whose answer is lost has worked, also where the phone is still out of reach then',
  async (change, clientId, left) => {
    const { app, make, changes, shown } = await openGroupOrder()
    await app.ask('POST /practice/scenario', { match: '* /carts/*', times: 1, drop: true, after: true })
    await app.ask('POST /practice/scenario', { match: 'GET /carts', times: 1, drop: true })
    await changes[change](make(clientId, 3))
    expect(shown()?.map(([id, quantity]) => [id, quantity])).toEqual(left)
    expect(dialogs.getCurrent()).toBeUndefined()
  },
)

test('a refused change does not hide one that the server took in the meantime', async () => {
  const { app, make, changes, shown } = await openGroupOrder()
  await app.ask('POST /practice/scenario', { match: 'POST /carts/*', times: 1, delayMs: 150, status: 500 })
  const refused = changes.add(make('refused')).catch(() => undefined)
  await app.until(async () => (await app.requests('POST /carts/*')).length === 2)
  await changes.add(make('taken'))
  await refused
  await app.until(() => shown()?.length === 2)
  expect(shown()?.map(([clientId]) => clientId)).toEqual(['old', 'taken'])
})

test('a refusal that comes after the sign-out shows no cart to the next customer', async () => {
  const { app, make, changes } = await openGroupOrder()
  const next = await app.ask<User>('PUT /api/v1/users', { user: {} }, 504)
  await app.ask('POST /practice/scenario', { match: 'POST /carts/*', times: 1, delayMs: 50, status: 401 })
  const refused = changes.add(make('late')).catch(() => undefined)
  await Promise.resolve()
  app.dispatch(signOut())
  await refetchCartUtil()
  app.dispatch(doLoginUserDone(next))
  await refused
  expect(getAllCachedCarts()).toEqual([])
})
