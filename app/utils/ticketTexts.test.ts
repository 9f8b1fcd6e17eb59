import { getTranslator } from '../i18n/translate'
import { makeOrder } from '../testing/orders'
import type { ChannelStatus, OrderStatus, PlacedOrder } from '../types/orders'
import { describeDelivery, getPickupArrivalFlowStatusText, getPickupPlace } from './ticketTexts'

const t = getTranslator('en')

// Words that the app has never heard of.
const newOrderWord = 'On Hold' as OrderStatus
const newStepWord = 'tasted' as ChannelStatus

const undelivered = 'There has been a problem \ndelivering this order to you'

it.each<[ChannelStatus | undefined, OrderStatus, number | undefined, string, string]>([
  ['out_for_delivery', 'Accepted', 4, 'Out for delivery', 'ORDER PLACED'],
  ['delivered', 'Accepted', 5, 'Delivered', 'ORDER PLACED'],
  ['rejected', 'Accepted', undefined, undelivered, 'Order failed'],
  ['out_for_delivery', 'Failed', undefined, undelivered, 'Order failed'],
  [undefined, 'Processing', undefined, 'Verifying your payment', 'Verifying your payment'],
  ['pending', 'Processing', 2, 'Pending', 'Verifying your payment'],
  ['pending', 'Expired', undefined, 'There has been a problem \nverifying your payment', 'Payment Failed'],
  ['pending', 'Payment Refunded', undefined, 'Order Refunded', 'Order Refunded'],
  ['delivered', 'Payment Refunded', 5, 'Delivered', 'ORDER PLACED'],
  [newStepWord, newOrderWord, 1, 'Processing your order', 'ORDER PLACED'],
])('a delivery that is %s of an order that is %s stands at place %s, "%s" below "%s"', (step, status, ...texts) => {
  const { place, text, title } = describeDelivery(
    makeOrder({ status, pickup: undefined, delivery: step && { status: step } }),
  )
  expect([place, t(text), t(title)]).toEqual(texts)
})

const inStore = (status: ChannelStatus) => ({ pickup: undefined, inStoreOrder: { status } })
const packing = ['Packing order', 'Please wait. Your order is being prepared and packed for you!']
const collected = 'Your order has been successfully collected. Enjoy!'

it.each<[Partial<PlacedOrder>, number, string, string]>([
  [{ pickup: { status: 'pending' } }, 1, 'Processing your order', ''],
  [{ pickup: { status: 'customer_arrived' }, status: 'Processing' }, 2, packing[0]!, packing[1]!],
  [{ pickup: { status: 'uncollected' } }, 3, 'Order failed', ''],
  [{ pickup: { status: newStepWord } }, 1, 'Processing your order', ''],
  [inStore('customer_arrived'), 2, packing[0]!, packing[1]!],
  [inStore('rejected'), 3, 'Order rejected', ''],
  [{ pickup: undefined, onlineDriveThru: { status: 'served' } }, 5, 'Order Served', collected],
  [{ pickup: undefined, curbside: { status: 'delivered' } }, 5, 'Order collected', collected],
  [{ pickup: undefined, curbside: { status: 'collecting' } }, 3, 'Processing your order', ''],
  [{ pickup: undefined, curbside: { status: 'failed' } }, 3, 'Order failed', ''],
  [
    { status: 'Received' },
    1,
    'Verifying your payment',
    "Your payment has not been finalized yet. We're verifying your payment now.",
  ],
  [
    { status: 'Submitted to POS' },
    1,
    'Processing your order',
    'Your payment has been verified, your order is now being processed, please wait.',
  ],
  [{ status: 'Payment Abandoned' }, 1, 'There has been a problem \nverifying your payment', ''],
])('%j stands at place %d: "%s", "%s"', (fields, place, description, detail) => {
  const order = makeOrder({ status: 'Accepted', ...fields })
  expect(getPickupPlace(order)).toBe(place)
  expect(getPickupArrivalFlowStatusText(order, t)).toEqual({ description, detail })
})
