import { failWith } from './askServer'
import { send } from './http'
import { queryClient } from './queryClient'

const MINUTE = 60_000

beforeEach(() => jest.useFakeTimers())
afterEach(() => {
  jest.useRealTimers()
  jest.restoreAllMocks()
})

/** Resolves with the reason once the request has failed for good. */
const ask = () =>
  queryClient
    .fetchQuery({ queryKey: ['silence'], queryFn: () => send('GET', 'http://localhost').catch(failWith('Lost')) })
    .catch(String)

it('a silent server keeps nobody waiting for a second time', async () => {
  const fetch = jest.spyOn(global, 'fetch').mockImplementation(
    (_, options) =>
      new Promise((_resolve, reject) => {
        options?.signal?.addEventListener('abort', () => reject(new Error('Aborted')))
      }),
  )
  const failed = jest.fn()
  void ask().then(failed)
  await jest.advanceTimersByTimeAsync(MINUTE - 1)
  expect(failed).not.toHaveBeenCalled()
  await jest.advanceTimersByTimeAsync(1)
  expect(failed).toHaveBeenCalled()
  expect(fetch).toHaveBeenCalledTimes(1)
})

it('a lost signal is given a second try', async () => {
  const fetch = jest.spyOn(global, 'fetch').mockRejectedValue(new TypeError('Network request failed'))
  const failed = ask()
  await jest.advanceTimersByTimeAsync(2000)
  expect(await failed).toBe('Error: Lost')
  expect(fetch).toHaveBeenCalledTimes(2)
})

it('an answer of "null" is an empty one: enough for a change, not for a read', async () => {
  jest.spyOn(global, 'fetch').mockImplementation(() => Promise.resolve(new Response('null')))
  expect(await send('DELETE', 'http://localhost')).toBe('')
  await expect(send('GET', 'http://localhost')).rejects.toThrow('empty')
})

it('a list is handed over without the places of what was deleted', async () => {
  jest.spyOn(global, 'fetch').mockResolvedValue(new Response('[null, { "id": 1 }, 0]'))
  expect(await send('GET', 'http://localhost')).toEqual([{ id: 1 }, 0])
})
