import { configureStore, type UnknownAction } from '@reduxjs/toolkit'
import { QueryClientProvider } from '@tanstack/react-query'
import type { PropsWithChildren } from 'react'
import { Provider } from 'react-redux'
import { queryClient } from '../api/queryClient'
import { LocaleContext } from '../contexts/locale'
import { getTranslation } from '../i18n/translate'
import { rootReducer } from '../state/rootReducer'
import type { Locale } from '../types/languages'

// The next test knows no answer of this one.
afterEach(() => queryClient.clear())

/** What a control or a hook finds around it in the app: a store after these actions, the answers of the server, and a language. */
export function createSurroundings(locale: Locale = 'en', ...before: UnknownAction[]) {
  const store = configureStore({
    reducer: rootReducer,
    middleware: get => get({ serializableCheck: false, immutableCheck: false }),
  })
  before.forEach(store.dispatch)
  const actions: UnknownAction[] = []
  const { dispatch } = store
  Object.assign(store, { dispatch: (action: UnknownAction) => (actions.push(action), dispatch(action)) })

  const translation = getTranslation(locale)
  const value = { ...translation, isTodayNationalDay: false, translationObj: translation }
  const wrapper = ({ children }: PropsWithChildren) => (
    <QueryClientProvider client={queryClient}>
      <Provider store={store}>
        <LocaleContext value={value}>{children}</LocaleContext>
      </Provider>
    </QueryClientProvider>
  )
  return { store, wrapper, /** What was dispatched since. */ actions }
}
