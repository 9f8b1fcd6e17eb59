import { configureStore } from '@reduxjs/toolkit'
import { focusManager } from '@tanstack/react-query'
import { renderHook } from '@testing-library/react-native'
import type { PropsWithChildren } from 'react'
import { AppState, type AppStateStatus } from 'react-native'
import { Provider } from 'react-redux'
import { refetchCartUtil } from '../../api/groupCarts'
import { appStateChange } from '../../state/session'
import { useAppState } from './useAppState'

jest.mock('../../api/groupCarts', () => ({ refetchCartUtil: jest.fn(() => Promise.resolve([])) }))

it('tells the app when the customer comes back, until the root is gone', () => {
  const listeners = new Set<(state: AppStateStatus) => void>()
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_, listener) => {
    listeners.add(listener)
    return { remove: () => listeners.delete(listener) }
  })
  const actions: unknown[] = []
  const store = configureStore({ reducer: (state: null = null, action) => (actions.push(action), state) })
  actions.length = 0

  const wrapper = ({ children }: PropsWithChildren) => <Provider store={store}>{children}</Provider>
  const { rerender, unmount } = renderHook(useAppState, { wrapper, initialProps: true })
  const looks = (['inactive', 'background', 'active'] as const).map(state => {
    listeners.forEach(tell => tell(state))
    return focusManager.isFocused()
  })
  expect(looks).toEqual([true, false, true])
  expect(actions).toEqual([appStateChange('active')])

  const reads = [true, false, true].map(isConnected => {
    rerender(isConnected)
    return jest.mocked(refetchCartUtil).mock.calls.length
  })
  expect(reads).toEqual([1, 1, 2])

  unmount()
  expect(listeners.size).toBe(0)
})
