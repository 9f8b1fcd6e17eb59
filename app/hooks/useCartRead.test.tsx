import { configureStore } from '@reduxjs/toolkit'
import { QueryClientProvider } from '@tanstack/react-query'
import { renderHook, waitFor } from '@testing-library/react-native'
import type { PropsWithChildren } from 'react'
import { Provider } from 'react-redux'
import { cartsKey } from '../api/cachedCarts'
import { queryClient } from '../api/queryClient'
import { showDiscounts } from '../selectors/discounts'
import { doSetFeatureFlags } from '../state/configuration'
import { stateAfter } from '../testing/state'
import { useCartRead } from './useCartRead'

afterEach(() => queryClient.clear())

test('a read follows the shared cart while the store stays the same', async () => {
  const state = stateAfter(doSetFeatureFlags({ enableDiscounts: true }))
  const store = configureStore({ reducer: () => state })
  const wrapper = ({ children }: PropsWithChildren) => (
    <QueryClientProvider client={queryClient}>
      <Provider store={store}>{children}</Provider>
    </QueryClientProvider>
  )
  const { result } = renderHook(() => useCartRead(showDiscounts), { wrapper })
  expect(result.current).toBe(true)

  for (const groupOrder of [true, false]) {
    queryClient.setQueryData(cartsKey, [{ groupOrder, status: 'in_progress' }])
    await waitFor(() => expect(result.current).toBe(!groupOrder))
  }
})
