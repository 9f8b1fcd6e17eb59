import { act, fireEvent, render, screen } from '@testing-library/react-native'
import type { ComponentProps } from 'react'
import { getCachedOwnerBasket } from '../../api/cachedCarts'
import { refetchCartUtil } from '../../api/groupCarts'
import { untilItemsAreSent } from '../../api/pendingItems'
import { queryClient } from '../../api/queryClient'
import { dialogs } from '../../platform/dialogs'
import { navigate } from '../../platform/navigation'
import { getSelectedItemsForCurrentOrder } from '../../selectors/orderItems'
import { doSetProducts } from '../../state/catalogue'
import { doSetConfig } from '../../state/configuration'
import { doLoginUserDone, signOut } from '../../state/session'
import { prepareApp } from '../../testing/app'
import { makeOption, makeProduct, makeSection } from '../../testing/catalogue'
import { InApp } from '../../testing/hooks'
import type { GroupCart } from '../../types/groupOrders'
import type { User } from '../../types/session'
import { GroupItem } from './GroupItem'

const openApp = prepareApp()
const guest = 502

// As the practice server sells them.
const cheese = makeOption(31)
const [plain, picked] = cheese.choices
const products = [
  makeProduct({
    id: 101,
    name: 'Burger',
    price: 1500,
    options: [
      {
        ...cheese,
        choices: [
          { ...plain!, id: 311 },
          { ...picked!, id: 312 },
        ],
      },
    ],
    variations: [{ productId: 102, name: 'Spicy' }],
    productUpsellingItems: [{ productId: 130 }],
  }),
  makeProduct({ id: 102, name: 'Spicy Burger', price: 1600 }),
  makeProduct({ id: 130, name: 'Fries', price: 600 }),
  makeProduct({ id: 123, name: 'Box', price: 4500, sections: [makeSection({ 118: 0, 119: 0 }, { id: 47 })] }),
]

const { now } = Date
let later = 0
beforeAll(() => void jest.spyOn(Date, 'now').mockImplementation(() => now() + later))

/** A guest in Sara's group order, who opens one page after the other. */
async function joinGroupOrder(limit = 100000) {
  const app = await openApp({
    customer: guest,
    before: [
      doSetConfig({
        featureFlags: {
          enableNewProductPageDesign: true,
          enableDynamicCombo: true,
          itemCustomizations: true,
          itemCustomizationsProducts: [101, 102, 130],
        },
        adminConfiguration: { itemCustomizationsCountries: ['SA'], orderBasketTotal: limit },
      }),
      doSetProducts(products),
    ],
  })
  const cart = await app.ask<GroupCart>('POST /api/v1/carts', { cart: { deliveryMethod: 'pickup', branchId: 11 } }, 501)
  const own = await app.ask<{ id: number }>(
    `POST /api/v1/carts/${cart.nonSequentialId}/baskets`,
    { guestName: 'Omar' },
    guest,
  )
  const add = (product_id: string, choices: object[] = []) =>
    app.ask(
      `POST /api/v1/carts/${cart.id}/baskets/${own.id}/items`,
      { item: { client_id: `old-${product_id}`, product_id, quantity: 1, choices, comboChoices: [] } },
      guest,
    )
  await refetchCartUtil()
  let page: ReturnType<typeof render> | undefined
  return {
    ...app,
    cartId: cart.id,
    add,
    open: (params: ComponentProps<typeof GroupItem>) => {
      later += 1000
      page?.unmount()
      navigate('Item', params)
      page = render(<GroupItem {...params} />, { wrapper: InApp })
    },
    /** Waits until the server has priced everything, then gives product, quantity and choices of each item. */
    items: async (count: number) => {
      const items = () => getCachedOwnerBasket(guest)?.items ?? []
      await app.until(() => items().length === count && items().every(({ id }) => id > 0))
      return items().map(({ product, quantity, choices }) => [
        product.id,
        quantity,
        ...choices.map(({ choiceId }) => choiceId),
      ])
    },
    firstItem: () => String(getCachedOwnerBasket(guest)?.items[0]?.id),
    bodies: async (match: string) => (await app.requests(match)).map(({ body }) => (body as { item: object }).item),
  }
}

const press = (name: string | RegExp) => fireEvent.press(screen.getByRole('button', { name }))
const plus = (place = 0) => fireEvent.press(screen.getAllByRole('button', { name: 'One more' })[place]!)
const minus = () => fireEvent.press(screen.getAllByRole('button', { name: 'One fewer' })[0]!)
const choose = (name: string) => fireEvent.press(screen.getByRole('checkbox', { name }))

it('a guest orders with cheese, and changes how many there shall be', async () => {
  const app = await joinGroupOrder()
  app.open({ productId: 101 })
  choose('Option 31')
  press(/Add to order/)
  expect(app.routeNames()).toEqual(['Home'])
  expect(await app.items(1)).toEqual([[101, 1, 312]])

  app.open({ serverItemId: app.firstItem() })
  expect(screen.getByRole('checkbox', { name: 'Option 31' })).toBeChecked()
  plus()
  plus()
  press(/Update order/)
  await app.until(() => getCachedOwnerBasket(guest)?.items[0]?.total === 4950)
  expect(await app.items(1)).toEqual([[101, 3, 312]])

  app.open({ serverItemId: app.firstItem() })
  for (let less = 0; less < 3; less++) minus()
  press('Remove')
  expect(await app.items(0)).toEqual([])
})

it.each(['known', 'still unknown'])(
  'a group order that the host ends while a guest chooses leaves the dish to the guest: the end is %s',
  async end => {
    const app = await joinGroupOrder()
    app.open({ productId: 101 })
    choose('Option 31')
    await app.ask(`POST /api/v1/carts/${app.cartId}/cancellation`, {}, 501)
    if (end === 'known') await act(() => refetchCartUtil())
    press(/Add to order/)
    expect(await app.press('Dismiss')).toMatchObject({ message: expect.stringMatching('has ended') as string })
    await app.until(() => app.state().lineItems.length === 1)
    expect(getSelectedItemsForCurrentOrder(app.state())).toEqual([
      { productId: 101, quantity: 1, choices: [{ optionId: 31, choiceId: 312 }] },
    ])
    expect(dialogs.getCurrent()).toBeUndefined()
  },
)

it('a dish that comes back from an ended group order leaves the next page its choices', async () => {
  const app = await joinGroupOrder()
  await app.ask(`POST /api/v1/carts/${app.cartId}/cancellation`, {}, 501)
  app.open({ productId: 130 })
  press(/Add to order/)
  app.open({ productId: 101 })
  choose('Option 31')
  await app.press('Dismiss')
  await app.until(() => app.state().lineItems.length === 1)
  expect(getSelectedItemsForCurrentOrder(app.state())).toEqual([{ productId: 130, quantity: 1 }])
  expect(screen.getByRole('checkbox', { name: 'Option 31' })).toBeChecked()
})

it("a dish whose customer has signed out meanwhile is in nobody's basket", async () => {
  const app = await joinGroupOrder()
  await app.ask(`POST /api/v1/carts/${app.cartId}/cancellation`, {}, 501)
  app.open({ productId: 101 })
  press(/Add to order/)
  act(() => void app.dispatch(signOut()))
  await app.until(() => queryClient.isMutating() === 0)
  expect(app.state().lineItems).toEqual([])
})

it('fries that go with the burger of a customer who has left are not put into the basket of the next one', async () => {
  const { open, ask, requests, dispatch, until } = await joinGroupOrder()
  const host = await ask<User>('PUT /api/v1/users', { user: {} }, 501)
  const match = 'POST /carts/*/items'
  await ask('POST /practice/scenario', { match, delayMs: 100 })
  open({ productId: 101 })
  plus(1)
  press(/^Add to order/)
  await until(async () => (await requests(match)).length)
  act(() => {
    dispatch(signOut())
    dispatch(doLoginUserDone(host))
  })
  await act(() => refetchCartUtil())
  await untilItemsAreSent()
  expect(await requests(match)).toHaveLength(1)
})

it('whoever has finished choosing is heard only after the fries that go with the burger', async () => {
  const { open, ask, requests } = await joinGroupOrder()
  await ask('POST /practice/scenario', { match: 'POST /carts/*/items', delayMs: 50, times: 2 })
  open({ productId: 101 })
  plus(1)
  press(/^Add to order/)
  await untilItemsAreSent()
  const sent = await requests('POST /carts/*/items')
  expect(sent.map(({ body }) => (body as { item: { product_id: string } }).item.product_id)).toEqual(['101', '130'])
})

it('the same variation twice is two of it, and a plain one becomes the variation', async () => {
  const app = await joinGroupOrder()
  for (const quantity of [1, 2]) {
    app.open({ productId: 101 })
    choose('Spicy')
    press(/Add to order/)
    await app.until(async () => (await app.requests('* /carts/*/items*')).length === quantity)
    await app.until(() => getCachedOwnerBasket(guest)?.items[0]?.total === quantity * 1600)
  }
  expect(await app.items(1)).toEqual([[102, 2]])

  await app.add('101')
  await refetchCartUtil()
  const [, plainOne] = getCachedOwnerBasket(guest)!.items
  app.open({ serverItemId: String(plainOne?.id) })
  choose('Spicy')
  press(/Update order/)
  await app.until(() => getCachedOwnerBasket(guest)?.items[1]?.product.id === 102)
})

it('one more of the fries that are in the basket already keeps their size', async () => {
  const app = await joinGroupOrder()
  const large = { optionId: 33, choiceId: 332 }
  await app.add('130', [large])
  await refetchCartUtil()
  app.open({ productId: 101 })
  plus(1)
  press(/Add to order/)
  await app.until(async () => (await app.bodies('PUT /carts/*/items/*')).length === 1)
  expect(await app.bodies('PUT /carts/*/items/*')).toEqual([
    expect.objectContaining({ productId: 130, quantity: 2, choices: [large] }),
  ])
})

it("a dish that was only looked at stays as the customer's other phone has changed it", async () => {
  const app = await joinGroupOrder()
  await app.add('101', [{ optionId: 31, choiceId: 312 }])
  await refetchCartUtil()
  app.open({ serverItemId: app.firstItem() })
  const { cartId, id, items } = getCachedOwnerBasket(guest)!
  const item = { productId: 101, quantity: 3, choices: [], comboChoices: [] }
  await app.ask(`PUT /api/v1/carts/${cartId}/baskets/${id}/items/${items[0]?.clientId}`, { item }, guest)
  press(/Update order/)
  await app.until(() => queryClient.isMutating() === 0)
  await refetchCartUtil()
  expect(await app.items(1)).toEqual([[101, 3]])
})

it("fries that the customer's other phone has ordered while the page was open stay", async () => {
  const app = await joinGroupOrder()
  app.open({ productId: 101 })
  await app.add('130')
  await act(() => refetchCartUtil())
  press(/Add to order/)
  expect(await app.items(2)).toEqual([
    [130, 1],
    [101, 1],
  ])
  await app.until(() => queryClient.isMutating() === 0)
  expect(await app.requests('DELETE /carts/*')).toEqual([])
})

it('what is laid out on the next page stays when the answer for the last one comes', async () => {
  const app = await joinGroupOrder()
  await app.ask('POST /practice/scenario', { match: 'POST /carts/*/items', delayMs: 100 })
  app.open({ productId: 102 })
  press(/Add to order/)
  app.open({ productId: 123 })
  await act(() => app.items(1))
  expect(screen.getByText('Product 118')).toBeOnTheScreen()
})

it('the largest total counts everybody, and never stops who orders less', async () => {
  const app = await joinGroupOrder(2000)
  await app.add('101')
  await refetchCartUtil()
  app.open({ productId: 102 })
  press(/Add to order/)
  expect(dialogs.getCurrent()?.message).toMatch('maximum basket size')
  app.open({ serverItemId: app.firstItem() })
  minus()
  press('Remove')
  expect(await app.items(0)).toEqual([])
})
