import { QueryObserver } from '@tanstack/react-query'
import { savedCards } from '../../api/cards'
import { QUERY_KEYS, queryClient } from '../../api/queryClient'
import { showAddCardButton } from '../../selectors/checkout'
import { startCheckout } from '../../state/checkout'
import { addPaymentMethod, addPaymentMethodDone, clearAddPaymentMethod } from '../../state/paymentMethods'
import { doLoginUserDone, signOut } from '../../state/session'
import { prepareApp } from '../../testing/app'
import { newCard } from '../../testing/checkout'
import { user } from '../../testing/session'
import type { PaymentCard } from '../../types/checkout'

const openApp = prepareApp()

const keep = 'POST /payment_methods'

it('stores a card without a payment, and then says so', async () => {
  const app = await openApp({ customer: 506 })
  queryClient.setQueryData([QUERY_KEYS.LIST_ALL_CARDS, 'SA'], [])
  const onSuccess = jest.fn(() => expect(app.actions()).toContain(addPaymentMethodDone.type))
  app.dispatch(addPaymentMethod(newCard(), onSuccess))
  await app.until(() => onSuccess.mock.calls.length)
  expect(app.state().paymentMethodsState).toMatchObject({ loading: false, errors: [] })
  expect((await app.requests('POST /payment/sessions'))[0]?.body).toEqual({
    session: { amount: 0, save_payment_method: true, payment_gateway: 'mastercard' },
  })
  expect(await app.ask<PaymentCard[]>('GET /api/v1/payment_methods', undefined, 506)).toHaveLength(1)
  expect(queryClient.getQueryState([QUERY_KEYS.LIST_ALL_CARDS, 'SA'])?.isInvalidated).toBe(true)

  await app.until(() => showAddCardButton(app.state()))
  app.dispatch(clearAddPaymentMethod())
  expect(showAddCardButton(app.state())).toBe(true)
})

it('a card that another phone has deleted since is stored again', async () => {
  const app = await openApp({ customer: 506 })
  const deleted = { id: 61, cardNumber: '411111******1111', expiryDate: '05/31' }
  const stop = new QueryObserver(queryClient, { ...savedCards(), initialData: [deleted as PaymentCard] }).subscribe(
    () => undefined,
  )
  app.dispatch(addPaymentMethod(newCard()))
  await app.until(() => !app.state().paymentMethodsState.loading)
  stop()
  expect(await app.ask<PaymentCard[]>('GET /api/v1/payment_methods', undefined, 506)).toHaveLength(1)
})

it('a card that was stored, though the answer was lost, is no failure', async () => {
  const app = await openApp({ customer: 506 })
  const stop = new QueryObserver(queryClient, savedCards()).subscribe(() => undefined)
  await app.ask('POST /practice/scenario', { match: keep, drop: true, after: true })
  const onSuccess = jest.fn()
  app.dispatch(addPaymentMethod(newCard(), onSuccess))
  await app.until(() => !app.state().paymentMethodsState.loading)
  stop()
  expect(app.state().paymentMethodsState.errors).toEqual([])
  expect(onSuccess).toHaveBeenCalled()
})

it.each([
  ['no session', { match: 'POST /payment/sessions', status: 500 }, /^An error occurred submitting/, 0],
  ['a refusal of the bank', { match: 'PUT */session/*', status: 400 }, /^An error occurred submitting/, 0],
  ['no signal for the bank', { match: 'PUT */session/*', drop: true }, /^An error occurred submitting/, 0],
  ['one reason of the server', { match: keep, status: 422, body: { error: 'Too many cards' } }, /^Too many cards$/, 1],
  ['no signal at the end', { match: keep, drop: true }, /^Something went wrong/, 1],
])('%s gives the form back with a text', async (_, scenario, text, requests) => {
  const app = await openApp({ customer: 506 })
  await app.ask('POST /practice/scenario', scenario)
  const onSuccess = jest.fn()
  app.dispatch(addPaymentMethod(newCard(), onSuccess))
  await app.until(() => !app.state().paymentMethodsState.loading)
  expect(app.state().paymentMethodsState.errors).toEqual([expect.stringMatching(text)])
  expect(await app.requests(keep)).toHaveLength(requests)
  expect(onSuccess).not.toHaveBeenCalled()
  await app.until(() => showAddCardButton(app.state()))
})

it('a card that the bank has not taken yet is not stored for the next customer', async () => {
  const app = await openApp({ customer: 506 })
  const match = 'PUT */session/*'
  await app.ask('POST /practice/scenario', { match, delayMs: 250 })
  app.dispatch(addPaymentMethod(newCard()))
  await app.until(async () => (await app.requests(match)).length)
  app.dispatch(signOut())
  app.dispatch(doLoginUserDone({ ...user, rememberToken: 'tok-502' }))
  await app.until(async () => (await app.requests(match))[0]?.status)
  await new Promise(resolve => setTimeout(resolve, 3000))
  expect(await app.requests(keep)).toEqual([])
  expect(app.state().paymentMethodsState).toMatchObject({ loading: false, errors: [] })
})

it.each([
  ['is stored', {}, 1],
  ['is refused', { status: 422, body: { error: 'Too many cards' } }, 0],
])('a card that %s after its form was left disturbs no payment, and no later form', async (_, answer, cards) => {
  const app = await openApp({ customer: 506 })
  await app.ask('POST /practice/scenario', { match: keep, delayMs: 50, ...answer })
  app.dispatch(addPaymentMethod(newCard(), jest.fn()))
  await app.until(async () => (await app.requests(keep)).length)
  app.dispatch(clearAddPaymentMethod())
  app.dispatch(startCheckout())
  await app.until(async () => (await app.requests(keep))[0]?.status)
  await new Promise(resolve => setTimeout(resolve, 1000))
  expect(app.state().checkout.checkingOut).toBe(true)
  expect(app.state().paymentMethodsState.errors).toEqual([])
  expect(await app.ask<PaymentCard[]>('GET /api/v1/payment_methods', undefined, 506)).toHaveLength(cards)
})
