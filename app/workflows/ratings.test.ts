import { getOrderRatingId, getPositiveFeedbackOptions } from '../selectors/ratings'
import { addOrderToFeedbackOrdersList, doAddOrders } from '../state/orders'
import {
  doListFeedbacks,
  doSetFeedbacks,
  handleAddOrderFeedbackAsync,
  handleAddOrderRatingAsync,
  setOrderRatingId,
} from '../state/ratings'
import { prepareApp } from '../testing/app'
import type { PlacedOrder } from '../types/orders'

const openApp = prepareApp()

async function openWithOrder() {
  const app = await openApp({ customer: 501 })
  const [order] = await app.ask<PlacedOrder[]>('GET /api/v1/orders?page=1', undefined, 501)
  return { app, id: order!.id }
}

it('a thumb pressed before the reasons have come can still be explained', async () => {
  const { app, id } = await openWithOrder()
  app.dispatch(setOrderRatingId(99))
  await app.ask('POST /practice/scenario', { match: 'GET /review_feedback', delayMs: 100 })
  app.dispatch(doListFeedbacks())
  app.dispatch(handleAddOrderRatingAsync(id, 0))
  expect((await app.action(addOrderToFeedbackOrdersList)).payload).toBe(id)
  await app.action(doSetFeedbacks)
  const review = getOrderRatingId(app.state())!
  expect(review).toBeGreaterThan(0)
  expect(review).not.toBe(99)
  expect(getPositiveFeedbackOptions(app.state())[0]).toEqual({ id: 1, label: 'Fast', checked: false })

  app.dispatch(handleAddOrderFeedbackAsync(id, 0, [2, 3], review, 'Cold'))
  app.dispatch(handleAddOrderFeedbackAsync(id, 1, [1], -1))
  await app.until(async () => (await app.requests('PUT *')).length > 0)
  expect((await app.requests('PUT *')).map(({ body }) => body)).toEqual([
    { review: { negative_feedback: [2, 3], other_feedback: 'Cold' } },
  ])
})

it('the review of an earlier order goes with new reasons, also when those fail', async () => {
  const { app } = await openWithOrder()
  app.dispatch(setOrderRatingId(99))
  await app.ask('POST /practice/scenario', { match: 'GET /review_feedback', drop: true, times: 2 })
  app.dispatch(doListFeedbacks())
  expect((await app.action(doSetFeedbacks)).payload).toEqual({
    positiveFeedbackOptions: [],
    negativeFeedbackOptions: [],
  })
  expect(getOrderRatingId(app.state())).toBeUndefined()
})

it.each([
  ['refused', { status: 422, body: { errors: ['x'] } }],
  ['answered with a text', { status: 200, body: 'ok' }],
])('a rating that was %s can be given again', async (_, answer) => {
  const { app, id } = await openWithOrder()
  await app.ask('POST /practice/scenario', { match: 'POST *reviews', ...answer })
  app.dispatch(handleAddOrderRatingAsync(id, 1))
  await app.until(async () => (await app.requests('POST *reviews')).length === 1)
  app.dispatch(handleAddOrderRatingAsync(id, 1))
  await app.action(addOrderToFeedbackOrdersList)
  expect(app.actions().filter(type => type === setOrderRatingId.type)).toHaveLength(1)
})

it('reasons that are quicker than the answer to the thumb follow it', async () => {
  const { app, id } = await openWithOrder()
  await app.ask('POST /practice/scenario', { match: 'POST *reviews', delayMs: 100 })
  app.dispatch(handleAddOrderRatingAsync(id, 1))
  app.dispatch(handleAddOrderFeedbackAsync(id, 1, [2], -1))
  await app.until(async () => (await app.requests('PUT *')).length > 0)
  const [{ path } = { path: '' }] = await app.requests('PUT *')
  expect(path).toContain(`/reviews/${getOrderRatingId(app.state())}`)
})

it('a rating that was given on another phone is asked for no more', async () => {
  const { app, id } = await openWithOrder()
  await app.ask(`POST /api/v1/orders/${id}/reviews`, { review: { rating: 1 } }, 501)
  await app.ask('POST /practice/scenario', { match: 'POST *reviews', status: 422, body: { errors: ['Rated'] } })
  app.dispatch(handleAddOrderRatingAsync(id, 0))
  expect((await app.action(doAddOrders)).payload.find(order => order.id === id)?.reviewSubmitted).toBe(true)
})
