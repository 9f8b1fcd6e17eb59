import { QueryObserver } from '@tanstack/react-query'
import { cartsKey } from '../../api/cachedCarts'
import { apiEndpoints } from '../../api/endpoints'
import { makeApiCall } from '../../api/makeApiCall'
import { QUERY_KEYS, queryClient } from '../../api/queryClient'
import { navigate } from '../../platform/navigation'
import { isV2ItemScreen } from '../../selectors/configuration'
import { getCountry } from '../../selectors/countries'
import { getSmsOtpFlow } from '../../selectors/navigation'
import { getDeleteAccountErrors, isUserAuthenticated } from '../../selectors/session'
import { addToBasket } from '../../state/basket'
import { setAllCars } from '../../state/cars'
import { doSetConfig } from '../../state/configuration'
import { setDiscountsAction } from '../../state/discounts'
import { saveError } from '../../state/errors'
import { doFetchProductsDone } from '../../state/menus'
import { setSmsOtpFlow } from '../../state/navigation'
import { doAddOrders } from '../../state/orders'
import { deleteAccount, deleteAccountError, invalidateSession, invalidToken, signOut } from '../../state/session'
import { prepareApp } from '../../testing/app'
import { makeMenuEntry, makeProduct } from '../../testing/catalogue'
import { makeOrder } from '../../testing/orders'
import { handleFetchFeatureFlags } from '../configuration'

const openApp = prepareApp()

const signedIn = { headers: { 'TARVEN-Auth-Token': 'tok-501' } }
const traces = [
  addToBasket({ id: 1, item: makeProduct(), quantity: 1 }),
  doAddOrders([makeOrder()]),
  setAllCars([{ id: 91, plateNumber: '1234 ABC', color: '#377DCA', shape: 'SEDAN', saved: true }]),
  doFetchProductsDone([{ ...makeMenuEntry(makeProduct()), countryCode: 'SA' }]),
  doSetConfig({ featureFlags: { enableInternationalPickupOrdersForBH: true } }),
]

it('a sign-out leaves nothing of the customer, and the country of the menu', async () => {
  const app = await openApp({ customer: 501, before: traces })
  queryClient.setQueryData([QUERY_KEYS.LIST_ALL_CARDS, 'SA'], ['a card'])
  queryClient.setQueryData(cartsKey, ['a cart'])
  await app.run(() => makeApiCall(apiEndpoints.favorites(), undefined, signedIn))
  await app.run(() => makeApiCall(apiEndpoints.listOrders(1), undefined, signedIn))
  await app.run(() => makeApiCall(apiEndpoints.config))

  app.dispatch(signOut())
  const state = app.state()
  expect(isUserAuthenticated(state)).toBeUndefined()
  expect([state.lineItems, state.orders.all, state.savedCarsState.savedCars]).toEqual([[], [], []])
  expect(getCountry(state)).toBe('SA')
  expect(state.locationState.isDeliveryEnabledForCurrentLocation).toBe(true)

  const kept = queryClient.getQueryCache().findAll({ predicate: query => query.state.data !== undefined })
  expect(kept.map(({ queryKey }) => String(queryKey[0]).replace(/.*api/, ''))).toEqual(['/v1/config'])
  await app.action(setDiscountsAction)
  expect((await app.requests('GET /discounts')).at(-1)?.customerId).toBeUndefined()
})

it('a sign-out leaves no unread failure, no way to go on and no switch of the customer', async () => {
  const unread = [
    saveError({ errors: ['Card declined'] }),
    deleteAccountError(['An order is open']),
    setSmsOtpFlow({ backAction: 'checkout', successAction: 'checkout' }),
  ]
  const app = await openApp({ customer: 501, before: unread })
  await app.ask('PATCH /practice/customers/501', { flags: { enableItemScreenV2: true } })
  await app.run(handleFetchFeatureFlags)
  expect(isV2ItemScreen(app.state())).toBe(true)

  app.dispatch(signOut())
  await app.action(doSetConfig)
  const state = app.state()
  expect([state.errors, getDeleteAccountErrors(state), isV2ItemScreen(state)]).toEqual([null, [], false])
  expect(getSmsOtpFlow(state)).toEqual({ backAction: 'account', successAction: 'account' })
})

it('after a sign-out no way leads back to a screen of the customer', async () => {
  const app = await openApp({ customer: 501 })
  navigate('Order', { id: 907 })
  navigate('Account')
  navigate('Profile')
  const shown = app.routes().at(-1)
  app.dispatch(signOut())
  expect(app.routeNames()).toEqual(['Home', 'Profile'])
  expect(app.routes().at(-1)).toEqual(shown)

  navigate('Order', { id: 907 })
  app.dispatch(signOut())
  expect(app.routeNames()).toEqual(['Home'])
})

it.each([signOut(), invalidateSession()])('after $type an open screen shows no old cards', async end => {
  const app = await openApp({ customer: 501 })
  const queryKey = [QUERY_KEYS.LIST_ALL_CARDS, 'SA']
  queryClient.setQueryData(queryKey, ['a card'])
  const screen = new QueryObserver<string[]>(queryClient, { queryKey, queryFn: () => [], staleTime: Infinity })
  const close = screen.subscribe(() => undefined)
  app.dispatch(end)
  await app.until(() => screen.getCurrentResult().data?.length === 0)
  close()
})

it('the answer to a question of the last customer is not taken', async () => {
  const app = await openApp({ customer: 501 })
  await app.ask('POST /practice/scenario', { match: 'GET /orders', delayMs: 50 })
  const answer = app.run(() => makeApiCall(apiEndpoints.listOrders(1), undefined, signedIn))
  app.dispatch(signOut())
  expect(await answer).toEqual({ message: 'Unknown error', errors: ['Unknown'] })
})

it('a refused token ends the session once, and the basket waits for its customer', async () => {
  const app = await openApp({ customer: 505, before: traces })
  app.dispatch(invalidToken())
  app.dispatch(invalidToken())
  const dialog = await app.press('OK')
  expect(dialog.message).toMatch(/[\u0600-\u06FF]/)
  app.dispatch(invalidToken())
  expect(app.actions().filter(type => type === invalidateSession.type)).toHaveLength(1)
  expect(app.state().lineItems).toHaveLength(1)
  expect(app.state().savedCarsState.savedCars).toHaveLength(1)
  await app.action(setDiscountsAction)
  expect((await app.requests('GET /discounts')).at(-1)?.customerId).toBeUndefined()
})

describe('the deletion of the account', () => {
  it.each([
    ['a list', 422, { errors: ['An order is open'] }, ['An order is open']],
    ['an error alone', 422, { error: 'x' }, ['x']],
    ['a message alone', 422, { message: 'y' }, ['y']],
  ])('refused with %s keeps the session', async (_, status, body, errors) => {
    const app = await openApp({ customer: 501 })
    await app.ask('POST /practice/scenario', { match: 'DELETE /users', status, body })
    app.dispatch(deleteAccount())
    expect((await app.action(deleteAccountError)).payload).toEqual(errors)
    expect(isUserAuthenticated(app.state())).toBe('tok-501')
  })

  it.each([[{ status: 'ok' }], [null], [{ errors: [] }]])('answered with %j signs out', async body => {
    const app = await openApp({ customer: 506 })
    await app.ask('POST /practice/scenario', { match: 'DELETE /users', status: 200, body })
    app.dispatch(deleteAccount())
    await app.action(signOut)
    expect(app.state().accountState).toEqual({ isDeleting: false, accountDeleted: true, errors: [] })
  })
})
