import { makeOrder } from '../../../../testing/orders'
import type { ChannelStatus, OrderStatus, PlacedOrder } from '../../../../types/orders'
import { getArrivalState } from './arrivalState'

const checkedIn = { checkedIn: true }
const inStore = (status: ChannelStatus) => ({ pickup: undefined, inStoreOrder: { status } })
const curbside = (status: ChannelStatus) => ({ pickup: undefined, curbside: { status } })

it.each<[string, Partial<PlacedOrder>, boolean, boolean, boolean, number]>([
  ['waits', {}, false, true, false, 1],
  ['wasn’t paid', { status: 'Payment Failed' }, false, false, false, 1],
  ['is being paid', { status: 'Processing' }, false, false, false, 1],
  ['is being paid in the store', { ...inStore('customer_arrived'), status: 'Processing' }, false, false, false, 2],
  ['is paid, but not sent', { status: 'Unsubmitted' }, false, false, false, 1],
  ['is being sent to the branch', { status: 'Submitted to POS' }, false, false, false, 1],
  ['is ready', { pickup: { status: 'prepared' } }, true, true, false, 3],
  [
    'is ready, its customer there',
    { pickup: { status: 'prepared', customerArrival: checkedIn } },
    true,
    false,
    true,
    3,
  ],
  ['has been picked up', { pickup: { status: 'completed', customerArrival: checkedIn } }, true, false, false, 5],
  ['is made in the store', inStore('customer_arrived'), false, true, false, 2],
  ['is due in the store', inStore('customer_arrived'), true, false, true, 2],
  ['wasn’t paid in the store', { ...inStore('customer_arrived'), status: 'Expired' }, true, false, false, 2],
  ['was refunded in the store', { ...inStore('collecting'), status: 'Payment Refunded' }, true, false, false, 3],
  ['is ready in the store', inStore('collecting'), false, false, true, 3],
  ['is brought to the car', curbside('out_for_delivery'), false, false, true, 3],
])('an order that %s', (_, fields, isTimeOver, arrivalContentsScreen, customerArrived, currentStep) => {
  const order = makeOrder({ status: 'Accepted', ...fields })
  expect(getArrivalState(order, isTimeOver, true)).toMatchObject({
    arrivalContentsScreen,
    customerArrived,
    currentStep,
  })
})

it('the customer in the car is told that the branch has the order, before anybody cooks', () => {
  const show = (status: OrderStatus) =>
    getArrivalState(makeOrder({ status, ...curbside('pending') }), false, true).isCurbsideOrder
  expect([show('Submitted to POS'), show('Accepted')]).toEqual([false, true])
})
