import { isActionCreator } from '@reduxjs/toolkit'
import * as actions from './actions'
import { rootReducer, type RootState } from './rootReducer'

const creators = Object.values<unknown>(actions).filter(isActionCreator)

const initial = rootReducer(undefined, { type: 'none' })

test('an action that no slice handles changes nothing', () => {
  expect(rootReducer(initial, { type: 'UNKNOWN' })).toBe(initial)
})

test('no slice fails on a missing payload', () => {
  const failing = creators.filter(({ type }) => {
    try {
      return !rootReducer(initial, { type })
    } catch {
      return true
    }
  })
  expect(creators.length).toBeGreaterThan(240)
  expect(failing).toEqual([])
})

test.each([
  {
    end: actions.signOut(),
    slices: [
      ...['authentication', 'basketState', 'checkout', 'comboSections', 'favorites', 'itemOptions', 'lineItems'],
      ...['locationState', 'orders', 'paymentMethodsState'],
    ],
  },
  {
    end: actions.invalidateSession(),
    slices: ['authentication', 'basketState', 'checkout', 'orders', 'paymentMethodsState'],
  },
])('$end.type resets its slices and no others', ({ end, slices }) => {
  const before: RootState = structuredClone(initial)
  const after = rootReducer(before, end)
  const changed = Object.keys(before).filter(name => after[name as keyof RootState] !== before[name as keyof RootState])
  expect(changed.sort()).toEqual(slices)
})
