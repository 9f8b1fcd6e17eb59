import { getTranslator } from '../../../i18n/translate'
import { makeOrder } from '../../../testing/orders'
import type { HistoryStep, PlacedOrder } from '../../../types/orders'
import { getOrderProps, type OrderProps } from './orderProps'

const now = 1_700_000_000
beforeAll(() => void jest.useFakeTimers({ now: now * 1000 }))
afterAll(() => void jest.useRealTimers())

const t = getTranslator('en')
const step = (phase: HistoryStep['phase']) => ({ phase, status: '', statusDescription: '', timestamp: '' })
const kitchen = { ...makeOrder().branch, isOrqEptActive: true }
const sos = { ...makeOrder().branch, showSosNumberInTarvenApp: true }
const later = now + 600

/** The support is named, and nothing speaks of success. */
const lost = {
  failedSalesStatus: { title: 'Order - Failed', text: expect.stringContaining('contact support') as string },
  isOrderComplete: false,
  showRating: false,
} as OrderProps

type Case = [name: string, order: Partial<PlacedOrder>, history: HistoryStep['phase'][], expected: OrderProps]

test.each<Case>([
  ['a payment that is looked at', { status: 'Received' }, [], { title: 'Order - Verifying Payment', canCancel: true }],
  ['a pickup that is placed', { status: 'Unsubmitted' }, [], { canCancel: true, showEPTTag: true }],
  ['a failed order', { status: 'Failed' }, [], { title: 'Order - Cancelled', canOrderAgain: true }],
  [
    'a very large order before the kitchen has said yes',
    { branch: kitchen, orderEpt: { status: 'pending', orderType: 'super_bulk' } },
    [],
    { title: 'Order - Pending confirmation', canCancel: false, showEPTTag: true },
  ],
  [
    'an order of every day',
    { branch: kitchen, orderEpt: { status: 'pending', orderType: 'normal' } },
    [],
    { tracking: true },
  ],
  ['a pickup that is due', { pickupAt: now }, ['preparation'], { isPickupReady: false, isArrivalButtonVisible: true }],
  ['a pickup that is early', { pickupAt: later, pickup: { status: 'prepared' } }, [], { isPickupReady: true }],
  ['a pickup that nobody hands over', { pickup: { status: 'uncollected' } }, ['completion'], lost],
  [
    'an order that nobody brings to the car',
    { deliveryMethod: 'curbside', pickup: undefined, curbside: { status: 'rejected' } },
    ['completion'],
    lost,
  ],
  [
    'an order that nobody makes at the table',
    { deliveryMethod: 'in_store_order', pickup: undefined, inStoreOrder: { status: 'failed' } },
    ['completion'],
    lost,
  ],
  [
    'a collected pickup',
    { pickupAt: now, reviewSubmitted: false },
    ['collection', 'completion'],
    { isOrderComplete: true, showRating: true, isPickupReady: false, isArrivalButtonVisible: false },
  ],
  [
    'a driver on the way',
    { deliveryMethod: 'home_delivery', delivery: { status: 'out_for_delivery' } },
    ['collection'],
    { canTrackDriver: true, canShowMap: true, branchText: 'Olaya, Riyadh' },
  ],
  [
    'an order at the table whose number is called',
    { deliveryMethod: 'in_store_order', branch: sos, pickupAt: now, inStoreOrder: { status: 'collecting' } },
    [],
    { canShowSOS: true, isPickupReady: false },
  ],
])('%s', (_, order, history, expected) => {
  const props = getOrderProps(makeOrder({ status: 'Accepted', ...order }), history.map(step), t)
  expect(props).toMatchObject(expected)
})

test('the drive-through has its own screens', () => {
  const order = makeOrder({ status: 'Accepted', deliveryMethod: 'online_drive_thru' })
  expect(getOrderProps(order, [], t)).toEqual({ tracking: true })
})

test('an order in a state that is newer than the app is told by its history', () => {
  expect(getOrderProps(makeOrder({ status: 'On Hold' as never }), [step('preparation')], t)).toMatchObject({
    tracking: true,
    isOrderComplete: false,
  })
})
