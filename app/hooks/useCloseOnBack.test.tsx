import { renderHook } from '@testing-library/react-native'
import { BackHandler } from 'react-native'
import { useCloseOnBack } from './useCloseOnBack'

let mockShown = 'Order'
jest.mock('../platform/navigation', () => ({
  followScreen: () => {
    const before = mockShown
    return () => mockShown === before
  },
}))

test('the back button closes an open panel, and leaves the screen when there is none or another screen above', () => {
  const handlers = new Set<() => boolean | null | undefined>()
  jest.spyOn(BackHandler, 'addEventListener').mockImplementation((_, handler) => {
    handlers.add(handler)
    return { remove: () => void handlers.delete(handler) }
  })
  const press = () => [...handlers].some(handler => handler())
  const close = jest.fn()
  const { rerender } = renderHook((isOpen: boolean) => useCloseOnBack(isOpen, close), { initialProps: false })
  expect(press()).toBe(false)
  rerender(true)
  expect(press()).toBe(true)
  mockShown = 'GroupOrderDetails'
  expect(press()).toBe(false)
  expect(close).toHaveBeenCalledTimes(1)
})
