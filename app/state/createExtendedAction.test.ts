import { configureStore, createReducer } from '@reduxjs/toolkit'
import createSagaMiddleware from 'redux-saga'
import { takeEvery } from 'typed-redux-saga'
import { createExtendedAction } from './createExtendedAction'

const search = createExtendedAction('SEARCH', (query: { page: number }) => ({ query }))

test('reaches reducers and workflows with its members beside the payload', () => {
  const seen: number[] = []
  const sagas = createSagaMiddleware()
  const store = configureStore({
    reducer: createReducer(0, builder => builder.addCase(search, (_, { query }) => query.page)),
    middleware: usual => usual().concat(sagas),
  })
  sagas.run(function* () {
    yield* takeEvery(search, function* ({ query }) {
      seen.push(query.page)
    })
  })
  store.dispatch(search({ page: 3 }))
  expect(store.getState()).toBe(3)
  expect(seen).toEqual([3])
})
