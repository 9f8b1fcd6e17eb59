import { direction } from './direction'

test('a browser says whether it could keep the direction: a restart without that would never end', () => {
  const kept = new Map<string, string>()
  Object.assign(globalThis, { localStorage: { setItem: (key: string, value: string) => kept.set(key, value) } })
  expect(direction.set(true)).toBe(true)
  expect(kept.get('direction')).toBe('rtl')

  const setItem = () => {
    throw new Error('SecurityError')
  }
  Object.assign(globalThis, { localStorage: { setItem } })
  expect(direction.set(true)).toBe(false)
})
