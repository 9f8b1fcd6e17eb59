import type { UnknownAction } from '@reduxjs/toolkit'
import { getDefaultStore } from 'jotai'
import { dialogs } from '../../platform/dialogs'
import { navigate } from '../../platform/navigation'
import { push } from '../../platform/push'
import { getBasketError } from '../../selectors/checkout'
import { cartResponseAtom, isBasketLoadingAtom, setBasketLoading } from '../../state/atoms'
import { handleDeleteCar } from '../../state/cars'
import { setOrderFlow } from '../../state/location'
import {
  confirmDeliveryLocation,
  confirmRestaurant,
  handleSetDeliveryLocation,
  savedLocationAsync,
} from '../../state/locationRequests'
import { doLoginUserDone, invalidateSession, invalidToken, signOut } from '../../state/session'
import { prepareApp, type App } from '../../testing/app'
import { getMarks, getNewOrders, noMarks, openCheckout, typedCard, type Pay } from '../../testing/checkout'
import { makeGroupCart } from '../../testing/groupOrders'
import { inRiyadh, savedHome, standAt, withBasket } from '../../testing/places'
import { user } from '../../testing/session'
import type { Branch } from '../../types/branches'
import { initializeNotifications } from '../notifications'

const openApp = prepareApp()

const getBranch = (app: App) => app.ask<Branch>('GET /api/v1/branches/12')
const getPlace = (app: App) => {
  const { deliveryLocation, savedLocation, pickupRestaurant, confirmed } = app.state().locationState
  return { deliveryLocation, savedLocation, pickupRestaurant, confirmed }
}

describe.each([signOut(), invalidateSession()])('$type ends', end => {
  it.each<[string, string, (app: App) => Promise<UnknownAction[]>]>([
    [
      'the confirmation of an address',
      'GET /delivery_areas/601/products',
      async app => {
        app.dispatch(handleSetDeliveryLocation(inRiyadh))
        await app.until(() => app.state().locationState.deliveryAvailability)
        return [confirmDeliveryLocation(inRiyadh, 'Payment')]
      },
    ],
    [
      'the choice of a saved place',
      'GET /delivery_availability',
      async () => [savedLocationAsync(savedHome, 'Payment')],
    ],
    [
      'the confirmation of a branch',
      'GET /branches/12/products',
      async app => [setOrderFlow('pickup'), confirmRestaurant(await getBranch(app), 'Payment')],
    ],
    ['the deletion of a car', 'GET /cars', async () => [handleDeleteCar(91)]],
  ])('%s', async (_, match, begin) => {
    const app = await openApp({ customer: 501, before: [...withBasket(), standAt(inRiyadh)] })
    setBasketLoading(true)
    navigate('Location')
    const actions = await begin(app)
    await app.ask('POST /practice/scenario', { match, delayMs: 60 })
    actions.forEach(app.dispatch)
    await app.until(async () => (await app.requests(match)).length)
    app.dispatch(end)
    const place = getPlace(app)
    await app.until(async () => (await app.requests(match))[0]?.status)
    // What the answer still sets off.
    await new Promise(resolve => setTimeout(resolve, 5000))
    expect(app.routeNames()).toEqual(['Home', 'Location'])
    expect(getPlace(app)).toEqual(place)
    expect(getDefaultStore().get(isBasketLoadingAtom)).toBe(false)
  })

  it('the cart of an estimate, the stream of messages and the address of the phone', async () => {
    const app = await openApp({ customer: 501 })
    getDefaultStore().set(cartResponseAtom, makeGroupCart())
    const stop = jest.fn()
    const listen = jest.spyOn(push, 'listen').mockReturnValue(stop)
    await initializeNotifications()
    const address = await push.getToken()

    const late = initializeNotifications()
    app.dispatch(end)
    await late
    expect(getDefaultStore().get(cartResponseAtom)).toBeUndefined()
    expect(stop).toHaveBeenCalledTimes(1)
    expect(listen).toHaveBeenCalledTimes(1)
    expect(await push.getToken()).not.toBe(address)
    listen.mockRestore()
  })
})

it.each<[string, string, Pay]>([
  ['the session', 'POST /payment/sessions', typedCard()],
  ['the order', 'POST /orders', typedCard('4000000000000127')],
])('a token refused while paying, at %s, is told once and leaves nothing busy', async (_, match, pay) => {
  const { app, total } = await openCheckout(openApp)
  await app.ask('POST /practice/scenario', { match, status: 401, body: { error: 'Sign in' }, times: 3 })
  await pay(app, total)
  expect((await app.press('OK')).message).toMatch(/logged out/)
  await new Promise(resolve => setTimeout(resolve, 5000))
  expect(dialogs.getCurrent()).toBeUndefined()
  expect(getBasketError(app.state())).toBeUndefined()
  expect(getMarks(app)).toEqual(noMarks)
  expect(app.routeNames()).toEqual(['Home'])
  expect(await getNewOrders(app)).toEqual([])
  expect(app.state().lineItems).toHaveLength(2)
})

it('a refusal of the last token says nothing about the session that has begun since', async () => {
  const app = await openApp({ customer: 501 })
  await app.ask('POST /practice/scenario', { match: 'GET /orders', status: 401, body: {}, delayMs: 40, times: 2 })
  app.dispatch({ type: 'ORDERS_FETCH' })
  await app.until(async () => (await app.requests('GET /orders')).length)
  app.dispatch(signOut())
  app.dispatch(doLoginUserDone({ ...user, rememberToken: 'tok-502' }))
  await app.until(async () => (await app.requests('GET /orders'))[0]?.status)
  await new Promise(resolve => setTimeout(resolve, 3000))
  expect(app.actions()).not.toContain(invalidToken.type)
})
