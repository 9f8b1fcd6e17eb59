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

test.each([
  ['a customer stays where they are', { latitude: 21.5433, longitude: 39.1728 }, { latitude: 21.5433 }],
  [
    'who tries the app elsewhere stands among its restaurants',
    { latitude: 52.52, longitude: 13.405 },
    { latitude: 24.7095634 },
  ],
])('%s', async (_, coords, expected) => {
  const geolocation = {
    getCurrentPosition: (hear: (found: unknown) => void) => hear({ coords: { ...coords, accuracy: 10 } }),
  }
  Object.defineProperty(globalThis, 'navigator', { value: { geolocation }, configurable: true })
  const found = await position.getCurrent({ highAccuracy: false, timeout: 5000 })
  expect(found).toMatchObject({ ...expected, accuracy: 10 })
})
