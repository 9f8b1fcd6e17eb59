import { getTranslation } from '../../../i18n/translate'
import { FloaterIcons } from '../../../icons/orderStages'
import { makeOrder } from '../../../testing/orders'
import type { PlacedOrder } from '../../../types/orders'
import { getFloaterProps } from './floaterProps'

const { t } = getTranslation('en')
const at = (hour: number, minute: number) => new Date(2026, 2, 5, hour, minute).getTime() / 1000
const { branch } = makeOrder()
const kitchen = { ...branch, isOrqEptActive: true }

/** Accepted, to be picked up at 1:05 pm, unless the case says otherwise. */
const show = (order: Partial<PlacedOrder>) =>
  getFloaterProps(makeOrder({ status: 'Accepted', pickupAt: at(13, 5), ...order }), t)

const delivery = { deliveryMethod: 'home_delivery', pickup: undefined } as const
const inStore = { deliveryMethod: 'in_store_order', pickup: undefined } as const
const curbside = { deliveryMethod: 'curbside', pickup: undefined } as const
const estimate = { orderType: 'super_bulk', status: 'estimated' } as const

type Case = [what: string, order: Partial<PlacedOrder>, words: (string | undefined)[], icon: keyof typeof FloaterIcons]

test.each<Case>([
  ['ended', { status: 'Cancelled', pickup: { status: 'completed' } }, ['Order Cancelled', 'Cancelled'], 'Failed'],
  ['unsubmitted', { status: 'Unsubmitted' }, ['Verifying Payment', 'Processing'], 'PaymentProcessing'],
  ['submitted', { status: 'Submitted to POS', ...curbside }, ['Olaya, Riyadh', 'Placed'], 'Placed'],
  [
    'at the kitchen',
    { branch: kitchen, orderEpt: { ...estimate, status: 'pending' } },
    ['Order - Pending confirmation', 'Review'],
    'PaymentProcessing',
  ],
  [
    'a delivery there',
    { ...delivery, branch: kitchen, orderEpt: { ...estimate, status: 'pending' }, delivery: { status: 'pending' } },
    ['Home Delivery', 'Preparing'],
    'Preparing',
  ],
  [
    'delivered',
    { ...delivery, delivery: { status: 'delivered' } },
    ['Order Served', 'Olaya, Riyadh', 'Delivered'],
    'Rating',
  ],
  [
    'reviewed',
    { ...delivery, delivery: { status: 'delivered' }, reviewSubmitted: true },
    ['Order Served', 'Olaya, Riyadh', 'Delivered'],
    'ThankYou',
  ],
  ['ready', { pickup: { status: 'prepared' } }, ['Ready to pick up', 'Olaya, Riyadh', 'Ready'], 'Packing'],
  ['ready for the car', { ...curbside, curbside: { status: 'prepared' } }, ['Olaya, Riyadh', 'Packing'], 'Packing'],
  ['preparing', { pickup: { status: 'pending' } }, ['Pick up at 1:05 pm', 'Olaya, Riyadh', 'Preparing'], 'Preparing'],
  [
    'pending in the store',
    { ...inStore, inStoreOrder: { status: 'pending' } },
    ['Pick up at 1:05 pm', 'Olaya, Riyadh', 'Placed'],
    'Placed',
  ],
])('%s', (_, order, words, icon) => {
  const { Icon, ept, status, branchText, iconText } = show(order)
  expect([ept, status, branchText, iconText].filter(Boolean)).toEqual(words)
  expect(Icon).toBe(FloaterIcons[icon])
})

test('of a drive-through order nothing but the number is known', () => {
  expect(show({ deliveryMethod: 'online_drive_thru' })).toEqual({})
})

const calculating = 'Calculating your pickup time...'
const range = { pickupAtStart: at(13, 5), pickupAtEnd: at(13, 20) }
const bulk = Object.assign({ ...estimate }, { orderType: 'bulk' })

test.each<[Partial<PlacedOrder>, string | undefined]>([
  [{ pickupAt: 0 }, undefined],
  [{ orderEpt: estimate }, undefined],
  [{ branch: kitchen }, calculating],
  [{ branch: kitchen, orderEpt: { ...estimate, orderType: 'normal' }, pickupAt: 0 }, calculating],
  [{ branch: kitchen, orderEpt: { ...estimate, orderType: 'normal' }, pickupAt: 0, ...inStore }, undefined],
  [{ branch: kitchen, orderEpt: { ...bulk, pickupAtStart: at(13, 5) } }, calculating],
  [{ branch: kitchen, orderEpt: { ...bulk, ...range } }, 'Pick up at 1:05 pm - 1:20 pm'],
])('the pickup time of %j', (order, text) => {
  expect(show(order).ept).toBe(text)
})
