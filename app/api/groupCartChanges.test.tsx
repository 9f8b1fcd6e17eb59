import { translate } from '../i18n/translate'
import { analytics } from '../platform/analytics'
import { dialogs } from '../platform/dialogs'
import { doLoginUserDone, signOut } from '../state/session'
import { prepareApp } from '../testing/app'
import { renderInApp } from '../testing/hooks'
import type { GroupCart } from '../types/groupOrders'
import type { User } from '../types/session'
import { getCachedCurrentCart, getCachedNonSequentialId } from './cachedCarts'
import { useCreateCartFromLineItems } from './estimateCart'
import {
  useConfirmGuestCartMutation,
  useCreateCartMutation,
  useExitCartMutation,
  useHardExitGuestCartMutation,
  useReopenGuestCartMutation,
  useSafeExitGuestCartMutation,
} from './groupCartChanges'
import { refetchCartUtil } from './groupCarts'

const openApp = prepareApp()
const [host, guest] = [501, 502]
const cart = { deliveryMethod: 'pickup', branchId: 11 } as const

beforeEach(() => jest.spyOn(analytics, 'logEvent').mockClear().mockReturnValue())

test('the invitation can be made as soon as the cart is created', async () => {
  const app = await openApp({ customer: host })
  const { result } = renderInApp(() => useCreateCartMutation(translate))
  await result.current.mutateAsync({ cart })
  expect(getCachedNonSequentialId()).toBe('k3f9q')
  expect((await app.requests('POST /carts')).map(({ body }) => body)).toEqual([{ cart }])
  expect(analytics.logEvent).toHaveBeenCalledWith('qz_GO_CREATE_SUCCESS', { deliveryMethod: 'pickup' })
})

test.each(['POST /carts', 'GET /carts'])('without %s no group order has begun', async match => {
  const app = await openApp({ customer: host })
  await app.ask('POST /practice/scenario', { match, status: 500, times: 2 })
  const { result } = renderInApp(() => useCreateCartMutation(translate))
  await expect(result.current.mutateAsync({ cart })).rejects.toThrow('Error')
  expect(await app.press('Dismiss')).toMatchObject({ title: 'Group Order', message: 'Error creating group order' })
  expect(analytics.logEvent).toHaveBeenCalledWith('qz_GO_CREATE_FAIL', { deliveryMethod: 'pickup' })
})

test('a group order that is begun late is not begun for the next customer', async () => {
  const app = await openApp({ customer: host })
  const omar = await app.ask<User>('PUT /api/v1/users', { user: {} }, guest)
  await app.ask('POST /practice/scenario', { match: 'GET /carts', delayMs: 100 })
  const { result } = renderInApp(() => useCreateCartMutation(translate))
  const begun = result.current.mutateAsync({ cart }).catch(() => undefined)
  await app.until(async () => (await app.requests('GET /carts')).length)
  app.dispatch(signOut())
  app.dispatch(doLoginUserDone(omar))
  await begun
  expect(await app.requests('POST /carts')).toEqual([])
  expect(dialogs.getCurrent()).toBeUndefined()
})

test('the kitchen gets no cart of its own beside that of a group order', async () => {
  const app = await openApp({ customer: host })
  const { result } = renderInApp(useCreateCartFromLineItems)
  expect(await result.current([], cart)).toMatchObject({ groupOrder: false })
  await app.ask('POST /api/v1/carts', { cart }, host)
  await refetchCartUtil()
  expect(await result.current([], cart)).toBeUndefined()
})

/** A guest with a basket in the host's group order, and what each of the two can do. */
async function meet(customer: number) {
  const app = await openApp({ customer })
  const { id, nonSequentialId } = await app.ask<GroupCart>('POST /api/v1/carts', { cart }, host)
  const basket = await app.ask<{ id: number }>(
    `POST /api/v1/carts/${nonSequentialId}/baskets`,
    { guestName: 'Omar' },
    guest,
  )
  await refetchCartUtil()
  const { result } = renderInApp(() => ({
    exit: useExitCartMutation(translate).mutateAsync,
    confirm: useConfirmGuestCartMutation(translate).mutateAsync,
    reopen: useReopenGuestCartMutation(translate).mutateAsync,
    safeExit: useSafeExitGuestCartMutation(translate).mutateAsync,
    hardExit: useHardExitGuestCartMutation(translate).mutateAsync,
  }))
  return { app, changes: result.current, id, basketId: basket.id }
}

type Meeting = Awaited<ReturnType<typeof meet>>

test('a guest confirms, reopens and leaves; each time the list is read anew', async () => {
  const { changes, id, basketId } = await meet(guest)
  const status = () => getCachedCurrentCart()?.baskets.find(basket => basket.id === basketId)?.status
  await changes.confirm({ id, basketId })
  expect(status()).toBe('confirmed')
  await changes.reopen({ id, basketId })
  expect(status()).toBe('in_progress')
  await changes.hardExit({ id, basketId })
  expect(getCachedCurrentCart()).toBeUndefined()
})

test('what the server has done is done, also when its answers are lost', async () => {
  const { app, changes, id, basketId } = await meet(guest)
  const status = () => getCachedCurrentCart()?.baskets.find(basket => basket.id === basketId)?.status
  const steps = [
    [changes.confirm, 'confirmed'],
    [changes.reopen, 'in_progress'],
    [changes.safeExit, undefined],
  ] as const
  for (const [change, next] of steps) {
    await app.ask('POST /practice/scenario', { match: '* /carts/*', after: true, drop: true })
    await change({ id, basketId })
    expect(status()).toBe(next)
  }
  expect(dialogs.getCurrent()).toBeUndefined()
})

test('a guest who has just left is removed without a complaint', async () => {
  const { app, changes, id, basketId } = await meet(host)
  await app.ask(`DELETE /api/v1/carts/${id}/baskets/${basketId}`, undefined, guest)
  await changes.hardExit({ id, basketId })
  expect(dialogs.getCurrent()).toBeUndefined()
})

test('whoever leaves is free at once, also when the list cannot be read; a host who removes a guest stays', async () => {
  const { app, changes, id, basketId } = await meet(host)
  await changes.hardExit({ id, basketId })
  expect(getCachedCurrentCart()?.baskets).toHaveLength(1)
  await app.ask('POST /practice/scenario', { match: 'GET /carts', times: 2, status: 500 })
  await changes.exit(id)
  expect(getCachedCurrentCart()).toBeUndefined()
})

type Refusal = {
  what: string
  isConfirmed?: boolean
  change: (meeting: Meeting) => Promise<unknown>
  message: string
  events?: string[]
}

const refusals: Refusal[] = [
  {
    what: 'an end',
    change: ({ changes, id }) => changes.exit(id),
    message: 'Error exiting Group Order. Please try again.',
    events: ['qz_GO_CART_DELETE'],
  },
  {
    what: 'a confirmation',
    change: ({ changes, ...basket }) => changes.confirm(basket),
    message: 'Group Order not confirmed. Please try again.',
  },
  {
    what: 'a reopening',
    isConfirmed: true,
    change: ({ changes, ...basket }) => changes.reopen(basket),
    message: 'The order cannot be modified. Checkout in progress.',
  },
  {
    what: 'a release',
    change: ({ changes, ...basket }) => changes.safeExit(basket),
    message: 'Error in safely exiting Group Order. Please try again.',
    events: ['qz_GO_GUEST_COMPLETE_CART'],
  },
  {
    what: 'a removal',
    change: ({ changes, ...basket }) => changes.hardExit(basket),
    message: 'Error in exiting Group Order. Please try again.',
    events: ['qz_GO_GUEST_EXIT_CART'],
  },
]

test.each(refusals)(
  '$what that is refused is told and changes nothing',
  async ({ isConfirmed, change, message, events = [] }) => {
    const meeting = await meet(host)
    const { app, id, basketId } = meeting
    if (isConfirmed) await app.ask(`POST /api/v1/carts/${id}/baskets/${basketId}/confirmation`, {}, guest)
    await meeting.app.ask('POST /practice/scenario', { match: '* /carts/*', status: 401 })
    await expect(change(meeting)).rejects.toThrow('401')
    expect(await meeting.app.press('OK')).toMatchObject({ title: 'Group Order', message })
    expect(jest.mocked(analytics.logEvent).mock.calls.map(([name]) => name)).toEqual(events)
    expect(getCachedCurrentCart()?.id).toBe(meeting.id)
    expect(meeting.app.actions()).not.toContain('INVALID_TOKEN')
  },
)

test('a refusal that comes after the sign-out is told to nobody', async () => {
  const { app, changes, id, basketId } = await meet(guest)
  await app.ask('POST /practice/scenario', { match: '* /carts/*', status: 401, delayMs: 50 })
  const refused = changes.confirm({ id, basketId })
  await Promise.resolve()
  app.dispatch(signOut())
  await expect(refused).rejects.toThrow('401')
  expect(dialogs.getCurrent()).toBeUndefined()
})
