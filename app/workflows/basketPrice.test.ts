/*
 * Drives the pricing of a basket from `doCreateBasket` to its outcome and reads that from the
 * state, the open routes and the log of requests. A test that needs a certain answer arranges it
 * through `/practice/scenario` before it dispatches, since the request goes out at once. The
 * workflow goes on after the dispatch returns, so the tests wait for a state or an action before
 * they judge. Most cases end in `handleRefusedBasket`, which reads the menu again before it tells
 * a reason or leads to the code.
 */
import { navigate } from '../platform/navigation'
import { isLineUnavailable, userLineItems } from '../selectors/basket'
import { getBasketError, getTotalsFromBasket, isBasketLoading } from '../selectors/checkout'
import { getIsUserVerified, getNewTelephoneNumber, getUserId } from '../selectors/session'
import { addToBasket, doCreateBasket, doCreateBasketError } from '../state/basket'
import { fetchDeliveryAreaProducts } from '../state/branches'
import { doSetProducts } from '../state/catalogue'
import { setDiscountsAction } from '../state/discounts'
import { confirmPickupRestaurant, selectPickupRestaurant, setDeliveryAvailability } from '../state/location'
import { resetSmsVerification } from '../state/session'
import { prepareApp } from '../testing/app'
import { makeProduct } from '../testing/catalogue'
import { openCheckout } from '../testing/checkout'
import { withBasket } from '../testing/places'
import type { Branch } from '../types/branches'
import type { Discount } from '../types/discounts'

const openApp = prepareApp()

/**
 * What `handleRefusedBasket` falls back to when the answer holds no readable reason; it has to
 * match the translated text to the letter.
 */
const wrong = 'Something went wrong. Please try again later.'

it('a telephone that must be confirmed first leads to its code, after a look at the menu', async () => {
  const { app } = await openCheckout(openApp)
  // The body has to say exactly `Forbidden`: the workflow compares the reason with that word, and
  // any other text would end as a plain basket error.
  await app.ask('POST /practice/scenario', { match: 'POST /baskets', status: 403, body: { error: 'Forbidden' } })
  app.dispatch(doCreateBasket())
  await app.until(() => app.routes().at(-1)?.name === 'Auth')
  // `toMatchObject` overlooks further fields but not further entries, so this also proves that the
  // payment was closed.
  expect(app.routes()).toMatchObject([
    { name: 'Home' },
    { params: { screen: 'SmsSecure', params: { signout: false } } },
  ])
  // `recheckBasket` waits for this action before the reason is looked at, so the menu has been
  // read exactly once by now.
  expect(app.actions().filter(type => type === doSetProducts.type)).toHaveLength(1)
  expect(app.state().navigationState.smsOtpFlow).toEqual({ backAction: 'checkout', successAction: 'checkout' })
  expect(getIsUserVerified(app.state())).toBe(false)
  expect(getBasketError(app.state())).toBeUndefined()
})

it.each([
  ['is asked for the code of the new one', false, ['Home', 'Auth']],
  ['is left at the dish that was opened meanwhile', true, ['Home', 'Item']],
])('who has changed the number on another phone %s', async (_, hasLeft, routes) => {
  const { app } = await openCheckout(openApp)
  // Sent past the app, whose state still holds the old number. No scenario is set: the refusal
  // comes from the server itself.
  await app.ask('PUT /api/v1/users', { user: { telephone: '+966509990001' } }, getUserId(app.state()))
  app.dispatch(doCreateBasket())
  if (hasLeft) {
    navigate('Home')
    navigate('Item', {})
  }
  // Put after `renewUser`, so the new number is already in the state; the `+` of +966 is kept
  // there as 00.
  await app.action(resetSmsVerification)
  expect(app.routeNames()).toEqual(routes)
  expect(getNewTelephoneNumber(app.state())).toBe('00966509990001')
})

// Only the 422 counts as a refusal and starts the basket without a price. The other three answers
// count as lost, even with status 200, and leave the old total standing.
it.each([
  ['without signal keeps its last price', { drop: true }, wrong, true],
  ['that the server answers with nothing keeps its last price', { status: 200, body: null }, wrong, true],
  ['that the server answers without a price keeps its last one', { status: 200, body: {} }, wrong, true],
  ['that the server refuses has no price', { status: 422, body: { error: 'Closed' } }, 'Closed', false],
])('a basket %s', async (_, answer, text, hasPrice) => {
  const { app, total } = await openCheckout(openApp)
  await app.ask('POST /practice/scenario', { match: 'POST /baskets', ...answer })
  app.dispatch(doCreateBasket())
  await app.until(() => !isBasketLoading(app.state()))
  expect(getBasketError(app.state())).toBe(text)
  expect(getTotalsFromBasket(app.state())?.total).toBe(hasPrice ? total : undefined)

  // Another basket never shows the price of the last one.
  await app.ask('POST /practice/scenario', { match: 'POST /baskets', drop: true })
  // A further line changes the text the price was stored for. As the signal is dropped again, no
  // new price comes, and the old one must not stand in for it.
  app.dispatch(addToBasket({ id: 3, item: makeProduct({ id: 110, price: 2300 }), quantity: 1 }))
  app.dispatch(doCreateBasket())
  await app.until(() => !isBasketLoading(app.state()))
  expect(getTotalsFromBasket(app.state())).toBeUndefined()
})

it('a price and a menu of the branch that fail together are told once', async () => {
  const { app } = await openCheckout(openApp)
  const malaz = await app.ask<Branch>('GET /api/v1/branches/12')
  for (const choose of [selectPickupRestaurant, confirmPickupRestaurant]) app.dispatch(choose(malaz))
  await app.ask('POST /practice/scenario', { match: 'POST /baskets', drop: true })
  await app.ask('POST /practice/scenario', { match: 'GET /branches/12/*', drop: true, times: 9 })
  app.dispatch(doCreateBasket())
  // Without this wait `errors` could be null merely because the menu had not been asked for yet.
  await app.until(async () => (await app.requests('GET /branches/12/menu_items')).length)
  await app.until(() => !isBasketLoading(app.state()))
  expect(getBasketError(app.state())).toBe(wrong)
  expect(app.state().errors).toBeNull()
})

it('a dish that is sold out in the area of the address is marked after the refusal', async () => {
  const inArea = setDeliveryAvailability({ deliveryAreaId: 601, status: 'available', details: '' })
  const app = await openApp({ customer: 501, before: [...withBasket(), inArea] })
  app.dispatch(fetchDeliveryAreaProducts(601))
  await app.until(() => app.state().menuItems.deliveryAreaProducts.length)
  expect(userLineItems(app.state()).some(isLineUnavailable)).toBe(false)

  // Changed only after the products of the area were read, so the app can learn of it from nothing
  // but the new reading that follows the refusal.
  await app.ask('PATCH /practice/products/110', { inStock: false })
  await app.ask('POST /practice/scenario', { match: 'POST /baskets', status: 422, body: { error: 'Sold out' } })
  app.dispatch(doCreateBasket())
  await app.until(() => userLineItems(app.state()).some(isLineUnavailable))
  expect(userLineItems(app.state()).map(isLineUnavailable)).toEqual([false, true])
})

it('a refused basket asks for a discount no more that has ended', async () => {
  const { app } = await openCheckout(openApp)
  // `includes` below goes by identity, so a list read anew from the server ends the wait whatever
  // it contains.
  const ended = { id: 99, discountableId: '101' } as Discount
  app.dispatch(setDiscountsAction([ended]))
  await app.ask('POST /practice/scenario', { match: 'POST /baskets', status: 422, body: { error: 'Ended' } })
  app.dispatch(doCreateBasket())
  await app.until(() => !app.state().discountsState.discounts.includes(ended))
})

it('nobody asks for the price of nothing', async () => {
  const app = await openApp({ customer: 501 })
  app.dispatch(doCreateBasket())
  // The empty basket is turned away before the call is made, which is why the log stays empty too.
  expect((await app.action(doCreateBasketError)).payload).toMatch(/^Cart total is invalid/)
  expect(await app.requests('POST /baskets')).toEqual([])
})
