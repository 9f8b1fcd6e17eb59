import { QueryClientProvider } from '@tanstack/react-query'
import { renderHook } from '@testing-library/react-native'
import { runInThisContext } from 'node:vm'
import type { PropsWithChildren } from 'react'
import { Provider } from 'react-redux'
import { queryClient } from '../api/queryClient'
import { store } from '../state/store'

// React Native's tests put a fetch in its place that answers nothing. With the real one hooks reach the practice server.
Object.assign(globalThis, { fetch: runInThisContext('fetch') as unknown })

export const InApp = ({ children }: PropsWithChildren) => (
  <QueryClientProvider client={queryClient}>
    <Provider store={store}>{children}</Provider>
  </QueryClientProvider>
)

/** Runs a hook as a screen of the app would. */
export const renderInApp = <Answer,>(useIt: () => Answer) => renderHook(useIt, { wrapper: InApp })
