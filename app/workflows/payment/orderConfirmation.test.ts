import { getIsGroupOrderActive } from '../../api/cachedCarts'
import { refetchCartUtil } from '../../api/groupCarts'
import { navigate } from '../../platform/navigation'
import { getBasketError } from '../../selectors/checkout'
import { ordersLoading } from '../../selectors/orders'
import { doListProducts } from '../../state/catalogue'
import { checkoutWithCard } from '../../state/checkout'
import { handleNotifications } from '../../state/notifications'
import { asyncOrder } from '../../state/orders'
import { signOut } from '../../state/session'
import { prepareApp, type App } from '../../testing/app'
import { newCard, openCheckout, pressOnPage } from '../../testing/checkout'
import type { PushMessage } from '../../types/notifications'

const openApp = prepareApp()

/** Pays at the bank without a page, up to the wait for the confirmation. Gives the order. */
async function placeOrder(app: App, total: number | undefined) {
  app.dispatch(checkoutWithCard(newCard('4000000000000127'), total))
  return (await app.action(asyncOrder)).payload
}

const isOver = (app: App) => () => !ordersLoading(app.state())

it('any message confirms the order, without asking the server', async () => {
  const { app, total } = await openCheckout(openApp)
  const { id } = await placeOrder(app, total)
  app.dispatch(handleNotifications({}))
  expect(app.routes()).toMatchObject([{ name: 'Home' }, { name: 'OrderDetails', params: { id } }])
  expect(app.state().lineItems).toEqual([])
  expect(await app.requests('GET /orders')).toEqual([])
})

it('the order takes the place of the payment and of the cars below it', async () => {
  const { app, total } = await openCheckout(openApp)
  navigate('Home')
  navigate('SavedCars')
  navigate('Payment')
  await placeOrder(app, total)
  app.dispatch(handleNotifications({}))
  expect(app.routeNames()).toEqual(['Home', 'OrderDetails'])
})

const connectionProblem = expect.stringMatching(/^We apologize for the connection problem/) as string

it.each<[PushMessage['data'], string]>([
  [{ error: 'Card declined' }, 'Card declined'],
  [{ errors: 'Card refused' }, 'Card refused'],
  [{ errors: ['Card refused', 'Again'] }, 'Card refused'],
  [{ errors: [] }, connectionProblem],
])('the message %j gives the payment back', async (data, text) => {
  const { app, total } = await openCheckout(openApp)
  await placeOrder(app, total)
  app.dispatch(handleNotifications({ data }))
  await app.until(isOver(app))
  expect(getBasketError(app.state())).toEqual(text)
  expect(app.routeNames()).toEqual(['Home', 'Payment'])
  expect(app.state().lineItems).toHaveLength(2)
})

it('without messages the list of orders tells of a card that was not charged', async () => {
  const { app, total } = await openCheckout(openApp)
  const { id } = await placeOrder(app, total)
  await app.ask(`PATCH /practice/orders/${id}`, { status: 'Payment Failed' })
  await app.until(isOver(app))
  expect(getBasketError(app.state())).toEqual(connectionProblem)
  expect(app.state().lineItems).toHaveLength(2)
})

it('a sign-out ends the wait: the next customer hears nothing of the payment', async () => {
  const { app, total } = await openCheckout(openApp)
  await placeOrder(app, total)
  app.dispatch(signOut())
  app.dispatch(handleNotifications({ data: { error: 'Card declined' } }))
  expect(app.actions()).not.toContain(doListProducts.type)
})

describe('a group order', () => {
  it.each([
    ['at the bank', 'mastercard', 'POST /group_orders', 'groupOrder'],
    ['in the module', 'hyperpay', 'POST /orders', 'order'],
  ] as const)('paid %s names its cart, and then is over', async (_, card, request, key) => {
    const { app, total } = await openCheckout(openApp, { gateways: { card } })
    const cart = await app.ask<{ id: number }>(
      'POST /api/v1/carts',
      { cart: { deliveryMethod: 'pickup', branchId: 11 } },
      501,
    )
    await refetchCartUtil()
    app.dispatch(checkoutWithCard(newCard(), total))
    await pressOnPage(app)
    await app.until(() => app.routeNames().includes('OrderDetails'))
    expect((await app.requests(request)).map(({ body }) => body)).toMatchObject([{ [key]: { cartID: cart.id } }])
    await app.until(() => !getIsGroupOrderActive())
  })
})
