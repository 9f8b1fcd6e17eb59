import { navigate } from '../../platform/navigation'
import { isLineUnavailable, userLineItems } from '../../selectors/basket'
import { getBasketError } from '../../selectors/checkout'
import { errorsSelector } from '../../selectors/errors'
import { doListProducts, doSetProducts } from '../../state/catalogue'
import { doCreateOrderStart } from '../../state/orders'
import { signOut } from '../../state/session'
import { prepareApp } from '../../testing/app'
import {
  applePay,
  cardToken,
  checkoutcom,
  combined,
  getNewOrders,
  hasEnded,
  hyperpay,
  openCheckout,
  stcPay,
  typedCard,
  type Options,
  type Pay,
} from '../../testing/checkout'

const openApp = prepareApp()

const order = 'POST /orders'
const session = { session_id: 'ses_x_1', payment_gateway: 'hyperpay' }
const soldOut = { status: 422, body: { errors: ['Fries is not available'] } }

it.each([
  ['a card', hyperpay, typedCard()],
  ['Apple Pay', {}, applePay],
  ['STC Pay', {}, stcPay],
])('a session without a transaction ends before any order: %s', async (_, options, pay) => {
  const { app, total } = await openCheckout(openApp, options)
  await app.ask('POST /practice/scenario', { match: 'POST /payment/*', status: 200, body: session })
  await pay(app, total)
  await app.until(() => hasEnded(app))
  expect(getBasketError(app.state())).toMatch(/^An error occurred submitting/)
  expect(await app.requests(order)).toEqual([])
})

it.each<[string, Options, Pay, object]>([
  ['a card in the module', hyperpay, typedCard(), soldOut],
  ['a card token', checkoutcom, cardToken(), soldOut],
  ['order and card in one request', combined, cardToken(), soldOut],
  ['Apple Pay', {}, applePay, soldOut],
  ['STC Pay', {}, stcPay, soldOut],
  ['a card at the bank', {}, typedCard('4000000000000127'), soldOut],
  ['a card in the module, without signal', hyperpay, typedCard(), { drop: true }],
  ['a card at the bank, without signal', {}, typedCard('4000000000000127'), { drop: true }],
  ['a card at the bank, with an empty answer', {}, typedCard('4000000000000127'), { status: 200, body: null }],
  ['a card at the bank, with an answer about no order', {}, typedCard('4000000000000127'), { status: 200, body: {} }],
])('nobody pays for a refused order: %s', async (_, options, pay, answer) => {
  const { app, total } = await openCheckout(openApp, options)
  await app.ask('POST /practice/scenario', { match: order, ...answer })
  await pay(app, total)
  await app.until(() => hasEnded(app))
  // Told once: the server's own reason by the payment screen, everything else by the basket.
  const isReasoned = answer === soldOut
  expect(errorsSelector(app.state())?.errors).toEqual(isReasoned ? soldOut.body.errors : undefined)
  expect(getBasketError(app.state())).toEqual(isReasoned ? undefined : expect.stringMatching(/^An error occurred/))
  expect(app.routeNames()).toEqual(['Home', 'Payment'])
  expect(app.state().lineItems).toHaveLength(2)
  expect(app.state().orders.draftOrder).toBeUndefined()
  expect(await app.requests('POST /practice/hyperpay')).toEqual([])
  expect(await getNewOrders(app)).toEqual([])
})

it('what has sold out since it was priced is marked after the refusal', async () => {
  const { app, total } = await openCheckout(openApp, hyperpay)
  app.dispatch(doListProducts())
  await app.action(doSetProducts)
  await app.ask('PATCH /practice/products/110', { inStock: false })
  await app.ask('POST /practice/scenario', {
    match: 'POST /baskets',
    status: 200,
    body: { totals: { total }, fees: [] },
  })
  typedCard()(app, total)
  await app.until(() => hasEnded(app))
  expect(userLineItems(app.state()).map(isLineUnavailable)).toEqual([false, true])
})

it.each([
  ['in a single text', { error: 'Fries are sold out' }, 'Payment'],
  ['to a customer who has gone back to the menu', { errors: ['Fries are sold out'] }, 'Home'],
] as const)('the reason of a refusal reaches the customer: %s', async (_, body, route) => {
  const { app, total } = await openCheckout(openApp, hyperpay)
  await app.ask('POST /practice/scenario', { match: order, status: 422, body, delayMs: 20 })
  typedCard()(app, total)
  navigate(route)
  await app.until(() => hasEnded(app))
  expect(getBasketError(app.state())).toBe('Fries are sold out')
  expect(errorsSelector(app.state())).toBeNull()
})

it('an order that arrives after a sign-out is not shown to the next customer', async () => {
  const { app, total } = await openCheckout(openApp)
  await app.ask('POST /practice/scenario', { match: order, delayMs: 30 })
  typedCard('4000000000000127')(app, total)
  await app.action(doCreateOrderStart)
  app.dispatch(signOut())
  await new Promise(resolve => setTimeout(resolve, 10_000))
  expect(await app.requests(order)).toHaveLength(1)
  expect(app.state().orders).toMatchObject({ all: [], ordersLoading: 'COMPLETED' })
  expect(app.state().errors).toBeNull()
})
