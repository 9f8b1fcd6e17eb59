import { act } from '@testing-library/react-native'
import { analytics } from '../platform/analytics'
import { dialogs } from '../platform/dialogs'
import { toasts } from '../platform/toasts'
import { orderDriverStatusFetchSuccess } from '../state/orders'
import { store } from '../state/store'
import { renderInApp } from '../testing/hooks'
import { makeOrder } from '../testing/orders'
import type { DriverStatus, OrderStatus } from '../types/orders'
import { askServer } from './askServer'
import {
  useCancelOrderMutation,
  useFetchNonProcessingOrdersQuery,
  useFetchOrderQuery,
  useOrderWithDriverStatus,
  useUpdateCustomerArrivalMutation,
} from './orders'
import { queryClient, refreshOrderCache } from './queryClient'

jest.mock('./askServer')

const ask = jest.mocked(askServer)
const log = jest.spyOn(analytics, 'logEvent').mockReturnValue()

beforeEach(() => {
  jest.useFakeTimers()
  queryClient.clear()
  ask.mockReset()
  log.mockClear()
})
afterEach(() => jest.useRealTimers())

const pass = (seconds: number) => act(() => jest.advanceTimersByTimeAsync(seconds * 1000))

const answerWith = (status: OrderStatus) =>
  ask.mockResolvedValue({ order: makeOrder({ id: 7, status }), statusHistory: [] })

test.each(['Received', 'Processing', 'Accepted'] as const)(
  'an order that is "%s" is asked for every two minutes',
  async status => {
    answerWith(status)
    renderInApp(() => useFetchOrderQuery(7))
    await pass(119)
    expect(ask).toHaveBeenCalledTimes(1)
    await pass(2)
    expect(ask).toHaveBeenCalledTimes(2)
  },
)

test.each(['Cancelled', 'Failed', 'Payment Failed', 'Payment Refunded', 'Payment Abandoned', 'Expired'] as const)(
  'an order that has become "%s" is asked for no more',
  async status => {
    answerWith('Accepted')
    renderInApp(() => useFetchOrderQuery(7))
    await pass(1)
    answerWith(status)
    await pass(121)
    await pass(600)
    expect(ask).toHaveBeenCalledTimes(2)
  },
)

test('an order that could not be read is asked for again after two minutes', async () => {
  ask.mockRejectedValue(new Error('no signal'))
  const { result } = renderInApp(() => useFetchOrderQuery(7))
  await pass(3)
  expect([ask.mock.calls.length, result.current.isError]).toEqual([2, true])
  answerWith('Accepted')
  await pass(121)
  expect(result.current.data?.order.id).toBe(7)
})

test('an answer without an order leaves the last one in sight', async () => {
  answerWith('Accepted')
  const { result } = renderInApp(() => useFetchOrderQuery(7))
  await pass(1)
  ask.mockResolvedValue({})
  await pass(130)
  expect(result.current).toMatchObject({ isError: true, data: { order: { id: 7 } } })
})

test('the history goes on page by page and hides orders whose payment is open', async () => {
  const pages = [[makeOrder({ id: 3, status: 'Processing' }), makeOrder({ id: 2 })], [makeOrder({ id: 1 })], []]
  ask.mockImplementation(async ({ url }) => pages[Number(url.match(/page=(\d+)/)?.[1]) - 1] ?? [])
  const { result } = renderInApp(() => {
    const { data, fetchNextPage } = useFetchNonProcessingOrdersQuery()
    return { data, fetchNextPage }
  })
  for (let page = 0; page < pages.length; page++) {
    await pass(1)
    await act(async () => void (await result.current.fetchNextPage()))
  }
  await pass(1)
  expect(result.current.data?.map(({ id }) => id)).toEqual([2, 1])
  expect(ask.mock.calls.map(([{ url }]) => url)).toEqual([1, 2, 3, 4].map(page => `/orders?page=${page}`))
})

test('the history is read anew where a message has come since it was last open', async () => {
  ask.mockResolvedValue([makeOrder({ id: 2 })])
  const look = async () => {
    const { unmount } = renderInApp(() => useFetchNonProcessingOrdersQuery())
    await pass(1)
    unmount()
    return ask.mock.calls.length
  }
  expect([await look(), await look()]).toEqual([1, 1])
  await refreshOrderCache()
  expect(await look()).toBe(2)
})

test.each([
  ['the position', { accuracy: 5 }, { customerArrival: { latitude: 24.7, longitude: 46.6 } }],
  ['no place while the phone has not found one', {}, undefined],
])('an arrival is told with %s, and the order on the screen follows', async (_, fix, body) => {
  answerWith('Accepted')
  const { result } = renderInApp(() => [useUpdateCustomerArrivalMutation(), useFetchOrderQuery(7)] as const)
  await pass(1)
  const location = { latitude: 24.7, longitude: 46.6, ...fix }
  await act(() => result.current[0].mutateAsync({ orderId: 7, location }))
  expect(ask.mock.calls.map(([{ url }, request]) => [url, request?.body])).toEqual([
    ['/orders/7', undefined],
    ['/orders/7/customer_arrival', body],
    ['/orders/7', undefined],
  ])
  expect(log).toHaveBeenCalledWith('qz_arrived_button_success', { orderId: 7 })
})

test('an arrival whose answer was lost is no failure where the branch knows of it', async () => {
  const order = {
    ...makeOrder({ id: 7 }),
    curbside: { status: 'customer_arrived', customerArrival: { checkedIn: true } },
  }
  ask.mockRejectedValueOnce(new Error('no signal')).mockResolvedValue({ order, statusHistory: [] })
  const { result } = renderInApp(() => useUpdateCustomerArrivalMutation())
  await act(() => result.current.mutateAsync({ orderId: 7 }))
  expect(log).toHaveBeenCalledWith('qz_arrived_button_success', { orderId: 7 })
})

test('an arrival that fails is told in passing, a cancellation until it is read', async () => {
  ask.mockRejectedValue(new Error('no signal'))
  const { result } = renderInApp(() => [useUpdateCustomerArrivalMutation(), useCancelOrderMutation()] as const)
  result.current[0].mutate({ orderId: 7 })
  await pass(3)
  expect(ask.mock.calls[0]?.[1]?.body).toBeUndefined()
  expect(toasts.getCurrent()).toMatchObject({
    type: 'warning',
    text: 'Notifying the restaurant failed, please try again',
  })
  expect(log).toHaveBeenCalledWith('qz_arrived_button_error', { orderId: 7, error: 'no signal' })
  result.current[1].mutate(7)
  await pass(3)
  expect(dialogs.getCurrent()?.message).toBe('There was a problem in cancelling the order. Please try again')
})

test('an order that can no longer be cancelled is shown as it is now', async () => {
  answerWith('Submitted to POS')
  const { result } = renderInApp(() => [useCancelOrderMutation(), useFetchOrderQuery(7)] as const)
  await pass(1)
  answerWith('Accepted')
  ask.mockRejectedValueOnce(new Error('too late'))
  await act(() => result.current[0].mutateAsync(7).catch(() => undefined))
  await pass(1)
  expect(result.current[1].data?.order.status).toBe('Accepted')
})

test('an order is joined with its driver by its number', () => {
  const driver = { fullName: 'Ali' } as DriverStatus
  store.dispatch(orderDriverStatusFetchSuccess('T7', driver))
  const read = (id?: number) => renderInApp(() => useOrderWithDriverStatus(id ? makeOrder({ id }) : undefined)).result
  expect(read(7).current?.driverStatus).toMatchObject(driver)
  expect(read(8).current).toMatchObject({ id: 8, driverStatus: undefined })
  expect(read().current).toBeUndefined()
})
