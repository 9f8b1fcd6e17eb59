import { isActionCreator } from '@reduxjs/toolkit'
import * as analytics from './analytics'
import * as basket from './basket'
import * as branches from './branches'
import * as cars from './cars'
import * as catalogue from './catalogue'
import * as checkout from './checkout'
import * as comboSections from './comboSections'
import * as configuration from './configuration'
import * as discounts from './discounts'
import * as errors from './errors'
import * as favorites from './favorites'
import * as groupOrders from './groupOrders'
import * as itemOptions from './itemOptions'
import * as location from './location'
import * as locationRequests from './locationRequests'
import * as menus from './menus'
import * as navigation from './navigation'
import * as notifications from './notifications'
import * as orders from './orders'
import * as paymentMethods from './paymentMethods'
import * as ratings from './ratings'
import { rootReducer, type RootState } from './rootReducer'
import * as session from './session'

const creators = [
  ...[analytics, basket, branches, cars, catalogue, checkout, comboSections, configuration, discounts, errors],
  ...[favorites, groupOrders, itemOptions, location, locationRequests, menus, navigation, notifications, orders],
  ...[paymentMethods, ratings, session],
].flatMap(module => Object.values<unknown>(module).filter(isActionCreator))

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
    end: session.signOut(),
    slices: [
      ...['authentication', 'basketState', 'checkout', 'comboSections', 'favorites', 'itemOptions', 'lineItems'],
      ...['locationState', 'orders', 'paymentMethodsState'],
    ],
  },
  { end: session.invalidateSession(), slices: ['authentication', 'basketState'] },
])('$end.type resets its slices and no others', ({ end, slices }) => {
  const before: RootState = structuredClone(initial)
  const after = rootReducer(before, end)
  const changed = Object.keys(before).filter(name => after[name as keyof RootState] !== before[name as keyof RootState])
  expect(changed.sort()).toEqual(slices)
})
