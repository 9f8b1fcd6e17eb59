import { act } from '@testing-library/react-native'
import { renderInApp } from '../testing/hooks'
import { askServer } from './askServer'
import { useFetchBranchQuery, useIsBranchRefused } from './branches'
import { HttpFailure } from './http'

jest.mock('./askServer', () => ({ ...jest.requireActual<object>('./askServer'), askServer: jest.fn() }))

afterEach(() => jest.useRealTimers())

test('a branch that could not be read is asked for until there is a signal, and then no more', async () => {
  jest.useFakeTimers()
  const pass = (seconds: number) => act(() => jest.advanceTimersByTimeAsync(seconds * 1000))
  const ask = jest.mocked(askServer).mockRejectedValue(new Error('no signal'))
  const { result } = renderInApp(() => useFetchBranchQuery(11, true))
  await pass(20)
  expect(result.current.data).toBeUndefined()
  ask.mockReset().mockResolvedValue({ id: 11 })
  await pass(6)
  expect(result.current.data).toEqual({ id: 11 })
  await pass(60)
  expect(ask).toHaveBeenCalledTimes(1)
})

test.each([
  ['a refusal is final', 404, true],
  ['a server that has failed itself is asked again', 503, false],
])('%s', async (_, status, isFinal) => {
  jest.useFakeTimers()
  const ask = jest
    .mocked(askServer)
    .mockReset()
    .mockRejectedValue(new HttpFailure({ status, data: null }))
  const { result } = renderInApp(() => {
    useFetchBranchQuery(status, true)
    return useIsBranchRefused(status)
  })
  await act(() => jest.advanceTimersByTimeAsync(20_000))
  expect(result.current).toBe(isFinal)
  const before = ask.mock.calls.length
  await act(() => jest.advanceTimersByTimeAsync(20_000))
  expect(ask.mock.calls.length > before).toBe(!isFinal)
})
