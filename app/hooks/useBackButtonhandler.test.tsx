import { renderHook } from '@testing-library/react-native'
import { useEffect } from 'react'
import { BackHandler } from 'react-native'
import { useBackButtonhandler } from './useBackButtonhandler'

test('the back button is the screen’s own until it is given back, from whichever draw', () => {
  const handlers = new Set<() => boolean | null | undefined>()
  jest.spyOn(BackHandler, 'addEventListener').mockImplementation((_, handler) => {
    handlers.add(handler)
    return { remove: () => void handlers.delete(handler) }
  })
  const leave = jest.fn()
  const { result, rerender } = renderHook(() => {
    const back = useBackButtonhandler(leave)
    // eslint-disable-next-line react-hooks/exhaustive-deps -- as the screens do it
    useEffect(back.backButtonEffect, [])
    return back
  })
  expect([...handlers].map(press => press())).toEqual([true])
  expect(leave).toHaveBeenCalledTimes(1)

  rerender({})
  result.current.remove()
  expect(handlers.size).toBe(0)
})
