/*
 * Checks what happens when a customer reports an arrival: what the branch is sent, which event the
 * statistics get and which error is stored. `arrive` runs the whole course for a fresh order, and
 * the tests vary the phone's location and the way in which the request fails.
 */
import { errorsSelector } from '../selectors/errors'
import { getIsCustomerArrivalLoading } from '../selectors/orders'
import { analyticsFirebaseArrivalFlowEvent } from '../state/analytics'
import { createCustomerArrivalAsync, customerArrivalLoadingComplete } from '../state/orders'
import { prepareApp } from '../testing/app'
import { atOlaya, standAt } from '../testing/places'
import type { PlacedOrder } from '../types/orders'

const openApp = prepareApp()

async function arrive(before: Parameters<typeof openApp>[0], failure?: object) {
  const app = await openApp({ customer: 501, ...before })
  const order = await app.ask<PlacedOrder>('POST /practice/orders', {
    customerId: 501,
    deliveryMethod: 'pickup',
    branchId: 11,
    items: [{ productId: 110, quantity: 1 }],
  })
  // The failure has to be arranged before the dispatch, since the request follows from it at once.
  if (failure) await app.ask('POST /practice/scenario', { match: 'POST *customer_arrival', ...failure })
  app.dispatch(createCustomerArrivalAsync(order.id))
  // The workflow marks the button busy before its first request, so the flag can be read right
  // after the dispatch.
  expect(getIsCustomerArrivalLoading(app.state())).toBe(true)
  await app.action(customerArrivalLoadingComplete)
  expect(getIsCustomerArrivalLoading(app.state())).toBe(false)
  const [request] = await app.requests('POST *customer_arrival')
  return { app, body: request?.body, event: (await app.action(analyticsFirebaseArrivalFlowEvent)).payload }
}

it.each([
  ['where the customer stands', [standAt(atOlaya)], { customerArrival: atOlaya }],
  ['no place before the phone has found one', [], undefined],
])('the branch is told %s', async (_, before, body) => {
  const { app, body: sent, event } = await arrive({ before })
  // A missing body may come as null or undefined; both count as no place sent.
  expect(sent ?? undefined).toEqual(body)
  expect(event.event).toBe('qz_arrived_button_success')
  expect(app.state().errors).toBeNull()
})

it('an arrival whose answer was lost is no failure', async () => {
  // With `after` a dropped request counts as told, while `drop` alone ends in the error event, as
  // the last row of the next table shows.
  const { app, event } = await arrive({}, { drop: true, after: true })
  expect(event.event).toBe('qz_arrived_button_success')
  expect(app.state().errors).toBeNull()
})

it.each([
  ['refused', { status: 422, body: { errors: ['Too early', 'x'] } }, 'Too early'],
  ['refused in one sentence', { status: 422, body: { error: 'Too far' } }, 'Too far'],
  ['lost', { drop: true }, 'Unknown'],
])('an arrival that was %s can be told again', async (_, failure, errorMessage) => {
  // The first text of the refusal serves both the event and the stored error. A single `error`
  // sentence works like a list of one, and a request without an answer gives "Unknown".
  const { app, event } = await arrive({}, failure)
  expect(event).toMatchObject({ event: 'qz_arrived_button_error', errorMessage })
  expect(errorsSelector(app.state())?.errors?.[0]).toBe(errorMessage)
})
