import { settings } from '../platform/settings'
import { prepareApp } from '../testing/app'
import { renderInApp } from '../testing/hooks'
import { useDeleteSavedCardMutation, useFetchAllCardsQuery } from './cards'
import { useCreateCVVToken, useExchangeApplePayTokenMutation } from './cardTokens'

const openApp = prepareApp()

test('the cards of a country and of all are listed apart, and both anew once one is deleted', async () => {
  const app = await openApp({ customer: 501 })
  const { result } = renderInApp(() => ({
    all: useFetchAllCardsQuery().data,
    saudi: useFetchAllCardsQuery({ country: 'SA' }).data,
    deletion: useDeleteSavedCardMutation(),
  }))
  await app.until(() => result.current.all && result.current.saudi)
  const [card] = result.current.all ?? []
  await result.current.deletion.mutateAsync(card?.id ?? 0)
  await app.until(() => !result.current.all?.some(({ id }) => id === card?.id))
  const queries = (await app.requests('GET /payment_methods')).map(({ query }) => query)
  expect(queries).toHaveLength(4)
  expect(queries).toEqual(expect.arrayContaining([{}, { country: 'SA' }]))
})

test('a deleted card is gone from the list, though the answer was lost', async () => {
  const app = await openApp({ customer: 501 })
  const { result } = renderInApp(() => ({ all: useFetchAllCardsQuery().data, deletion: useDeleteSavedCardMutation() }))
  await app.until(() => result.current.all)
  await app.ask('POST /practice/scenario', { match: 'DELETE /payment_methods/*', drop: true, after: true })
  const [card] = result.current.all ?? []
  await result.current.deletion.mutateAsync(card?.id ?? 0)
  await app.until(() => !result.current.all?.some(({ id }) => id === card?.id))
})

test('a deleted card is offered nowhere, however late the next list comes', async () => {
  const app = await openApp({ customer: 501 })
  const list = renderInApp(() => useFetchAllCardsQuery())
  await app.until(() => list.result.current.data)
  const [card] = list.result.current.data ?? []
  list.unmount()
  await renderInApp(useDeleteSavedCardMutation).result.current.mutateAsync(card?.id ?? 0)
  const { result } = renderInApp(() => useFetchAllCardsQuery())
  expect(result.current.data?.map(({ id }) => id)).toEqual([62])
})

test.each([{ error: 'Maintenance' }, {}])('%j in place of the cards is a failure, not a list', async body => {
  const app = await openApp({ customer: 501 })
  await app.ask('POST /practice/scenario', { match: 'GET /payment_methods', times: 2, status: 200, body })
  const { result } = renderInApp(() => useFetchAllCardsQuery())
  await app.until(() => result.current.isError)
  expect(result.current.data).toBeUndefined()
})

test('a card without a number is none', async () => {
  const app = await openApp({ customer: 501 })
  const body = [
    { id: 61, cardNumber: null },
    { id: 62, cardNumber: '411111******1111' },
  ]
  await app.ask('POST /practice/scenario', { match: 'GET /payment_methods', status: 200, body })
  const { result } = renderInApp(() => useFetchAllCardsQuery())
  await app.until(() => result.current.data)
  expect(result.current.data).toMatchObject([{ id: 62 }])
})

test('the card service gets the code or the payment data, and none of our keys', async () => {
  const app = await openApp({ customer: 501 })
  settings.FRAMES_PUBLIC_KEY = `pk_${settings.API_TOKEN}`
  const { result } = renderInApp(() => [useCreateCVVToken(), useExchangeApplePayTokenMutation()] as const)
  await expect(result.current[0].mutateAsync('123')).resolves.toMatchObject({ token: expect.any(String) as string })
  await result.current[1].mutateAsync({ version: 'EC_v1' })
  const requests = await app.requests('POST /card-service/tokens')
  expect(requests.map(({ body }) => body)).toEqual([
    { type: 'cvv', token_data: { cvv: '123' } },
    { type: 'applepay', token_data: { version: 'EC_v1' } },
  ])
  for (const { headers } of requests) {
    expect(headers).toMatchObject({ authorization: settings.FRAMES_PUBLIC_KEY })
    expect(headers).not.toHaveProperty('tarven-auth-token')
  }
})

test('a form that is left before the card service has answered keeps no phone busy', async () => {
  const app = await openApp({ customer: 501 })
  settings.FRAMES_PUBLIC_KEY = `pk_${settings.API_TOKEN}`
  await app.ask('POST /practice/scenario', { match: 'POST /card-service/tokens', delayMs: 200 })
  const { result, unmount } = renderInApp(() => useCreateCVVToken())
  const answer = result.current.mutateAsync('123')
  unmount()
  const timers = jest.spyOn(globalThis, 'setTimeout')
  await answer
  const withoutPause = timers.mock.calls.filter(([, delay]) => delay === 0)
  timers.mockRestore()
  expect(withoutPause.length).toBeLessThan(10)
})
