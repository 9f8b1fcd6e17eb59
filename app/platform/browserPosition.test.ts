import { position } from './position'

test('a moment without signal does not end a watch, a refusal does', () => {
  let fail = (_: { code: number; message: string }) => {}
  const geolocation = {
    watchPosition: (_: unknown, onError: typeof fail) => void (fail = onError),
    clearWatch: () => undefined,
  }
  Object.defineProperty(globalThis, 'navigator', { value: { geolocation }, configurable: true })
  const onError = jest.fn()
  position.watch({ highAccuracy: false, distance: 800, interval: 10_000 }, jest.fn(), onError)
  fail({ code: 2, message: 'no signal' })
  expect(onError).not.toHaveBeenCalled()
  fail({ code: 1, message: 'refused' })
  expect(onError).toHaveBeenCalledWith(expect.objectContaining({ reason: 'denied' }))
})
