import { cartsKey } from '../api/cachedCarts'
import { QUERY_KEYS, queryClient } from '../api/queryClient'
import { device } from '../platform/device'
import * as links from '../platform/links'
import { push } from '../platform/push'
import { getDiscountsAction } from '../state/discounts'
import { handleNotifications } from '../state/notifications'
import { doFetchOrders } from '../state/orders'
import { prepareApp } from '../testing/app'
import type { PushMessage } from '../types/notifications'
import { initializeNotifications, requestNotificationPermission, requestPermission } from './notifications'

const openApp = prepareApp()

describe('a message', () => {
  // Records, since the app hands over the same function each time.
  const listeners = new Set<{ hear: (message: PushMessage) => void }>()
  const arrive = (message: PushMessage) => listeners.forEach(({ hear }) => hear(message))

  beforeEach(() => {
    jest.spyOn(push, 'listen').mockImplementation((_, hear) => {
      const listener = { hear }
      listeners.add(listener)
      return () => listeners.delete(listener)
    })
  })

  it('is heard once after two sign-ins, and orders and discounts are old', async () => {
    const app = await openApp({ customer: 501 })
    await initializeNotifications()
    await initializeNotifications()
    const keys = [[QUERY_KEYS.FETCH_ORDER, 7], [QUERY_KEYS.FETCH_ORDERS]]
    for (const key of keys) queryClient.setQueryData(key, {})

    const message = { data: { id: '7' } }
    arrive(message)
    const steps = [handleNotifications.type, getDiscountsAction.type, doFetchOrders.type]
    expect(app.actions().slice(0, 3)).toEqual(steps)
    expect((await app.action(handleNotifications)).payload).toBe(message)
    await app.until(async () => (await app.requests('GET /discounts')).length)
    expect(keys.map(key => queryClient.getQueryState(key)?.isInvalidated)).toEqual([true, true])
    expect(await app.requests('GET /carts')).toHaveLength(0)
  })

  it('asks for the carts in a group order', async () => {
    const app = await openApp({ customer: 501 })
    await initializeNotifications()
    queryClient.setQueryData(cartsKey, [{ groupOrder: true, status: 'in_progress' }])
    arrive({})
    await app.until(async () => (await app.requests('GET /carts')).length)
  })
})

describe('the permission', () => {
  const openSettings = jest.spyOn(links, 'openSettings').mockResolvedValue(undefined)
  const phone = (answers: {
    isAllowed?: boolean
    asked?: boolean
    permission?: 'denied' | 'authorized'
    token?: string
  }) => {
    const { isAllowed = true, asked = false, permission = 'authorized', token } = answers
    jest.spyOn(push, 'isAllowedByPhone').mockResolvedValue(isAllowed)
    jest.spyOn(push, 'askPhone').mockResolvedValue(asked)
    jest.spyOn(push, 'requestPermission').mockResolvedValue(permission)
    const getToken = jest.spyOn(push, 'getToken')
    if (token === undefined) getToken.mockRejectedValue(new Error('No service'))
    else getToken.mockResolvedValue(token)
  }

  beforeEach(() => openSettings.mockClear())
  afterEach(() => void Object.assign(device, { hasHms: false }))

  it.each([
    ['a refusal to Google still has an address', false, { permission: 'denied', token: 'a' }, 'a', 0],
    ['a phone without a service', false, {}, '', 0],
    ['Huawei, allowed', true, { token: 'a' }, 'a', 0],
    ['Huawei, allowed when asked', true, { isAllowed: false, asked: true, token: 'a' }, 'a', 0],
    ['Huawei, refused', true, { isAllowed: false, token: 'a' }, null, 1],
    ['Huawei, but its service fails', true, {}, '', 0],
  ] as const)('%s', async (_, hasHms, answers, token, settings) => {
    Object.assign(device, { hasHms })
    phone(answers)
    expect(await requestPermission()).toBe(token)
    expect(openSettings).toHaveBeenCalledTimes(settings)
  })

  it.each([
    [{}, true],
    [{ permission: 'denied' }, false],
    [{ isAllowed: false }, false],
  ] as const)('a banner for %j: %s', async (answers, isGranted) => {
    phone(answers)
    expect(await requestNotificationPermission()).toBe(isGranted)
    expect(openSettings).toHaveBeenCalledTimes(isGranted ? 0 : 1)
  })
})
