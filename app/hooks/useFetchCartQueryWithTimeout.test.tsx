import { act } from '@testing-library/react-native'
import { askServer } from '../api/askServer'
import { cartsKey } from '../api/cachedCarts'
import { queryClient } from '../api/queryClient'
import { store } from '../state/store'
import { renderInApp } from '../testing/hooks'
import { useFetchCartQueryWithTimeout } from './useFetchCartQueryWithTimeout'

jest.mock('../api/askServer')

const ask = jest.mocked(askServer)
const dispatch = jest.spyOn(store, 'dispatch')
const estimated = { cartEpt: { orderType: 'normal' } }

beforeEach(() => {
  jest.useFakeTimers()
  queryClient.clear()
  ask.mockReset().mockResolvedValue({})
  dispatch.mockClear()
})
afterEach(() => jest.useRealTimers())

/** Second by second: what a screen draws in between decides whether it asks again. */
async function pass(seconds: number) {
  for (let second = 0; second < seconds; second++) await act(() => jest.advanceTimersByTimeAsync(1000))
}

const askedCarts = () => ask.mock.calls.map(([{ url }]) => url)

test('a kitchen that never answers is asked 52 times in all, three seconds apart', async () => {
  const { result } = renderInApp(() => useFetchCartQueryWithTimeout(701, true))
  await pass(51 * 3 - 1)
  expect(ask).toHaveBeenCalledTimes(51)
  expect(result.current).toMatchObject({ hasTimedOutOrLoaded: false, maxRetriesExceeded: false })
  await pass(60)
  expect(ask).toHaveBeenCalledTimes(52)
  expect(result.current).toMatchObject({ hasTimedOutOrLoaded: true, maxRetriesExceeded: true })
  expect(dispatch.mock.calls).toEqual([[{ type: 'qz_orq_request_failed_or_timeout' }]])
})

test('an estimate ends the questions, also after one that failed', async () => {
  ask.mockRejectedValueOnce(new Error('no signal')).mockRejectedValueOnce(new Error('no signal'))
  const { result } = renderInApp(() => useFetchCartQueryWithTimeout(701, true))
  await pass(3)
  ask.mockResolvedValue(estimated)
  await pass(60)
  expect(ask).toHaveBeenCalledTimes(3)
  expect(result.current).toMatchObject({ data: estimated, hasTimedOutOrLoaded: true, maxRetriesExceeded: false })
  expect(dispatch.mock.calls).toEqual([[{ type: 'qz_orq_request_success' }]])
})

test('a second cart on the same screen gets the questions that are left', async () => {
  let id = 701
  const { rerender } = renderInApp(() => useFetchCartQueryWithTimeout(id, true))
  await pass(50 * 3 - 1)
  id = 702
  rerender(undefined)
  await pass(60)
  expect(askedCarts().filter(url => url === '/carts/702')).toHaveLength(2)
})

test('in a group order its own cart is asked for, whatever id is given', async () => {
  queryClient.setQueryData(cartsKey, [{ id: 700, groupOrder: true, status: 'in_progress' }])
  renderInApp(() => useFetchCartQueryWithTimeout(701, true))
  await pass(1)
  expect(askedCarts()).toEqual(['/carts/700'])
})

test.each([
  [701, false],
  [null, true],
])('with the id %s and the switch %s nothing is asked and nothing awaited', async (id, enabled) => {
  const { result } = renderInApp(() => useFetchCartQueryWithTimeout(id, enabled))
  await pass(10)
  expect(ask).not.toHaveBeenCalled()
  expect(result.current.hasTimedOutOrLoaded).toBe(true)
})
