import { getTranslator } from '../i18n/translate'
import {
  getOrderStatusDescription,
  getPickupStep,
  ORDER_PICKUP_STATUS_DESCRIPTIONS,
  ORDER_PICKUP_STATUS_DETAILS,
} from './orderStatuses'

const t = getTranslator('en')

it.each([
  ['out_for_delivery', 'Accepted', 4, 'Out for delivery'],
  ['delivered', 'Accepted', 5, 'Delivered'],
  ['rejected', 'Accepted', 1, 'Processing your order'],
  [undefined, 'Processing', 1, 'Verifying your payment'],
  ['pending', 'Processing', 2, 'Pending'],
  [undefined, 'Payment Failed', 6, 'There has been a problem \nverifying your payment'],
])('a delivery that is %s of an order that is %s stands at step %d, "%s"', (delivery, order, step, text) => {
  const { id, statusDescription } = getOrderStatusDescription(delivery, order)
  expect([id, t(statusDescription)]).toEqual([step, text])
})

it.each([
  [undefined, 1, undefined, undefined],
  ['placed', 1, undefined, undefined],
  ['customer_arrived', 2, 'Packing order', 'Please wait. Your order is being prepared and packed for you!'],
  ['uncollected', 3, 'Order failed', undefined],
  ['delivered', 4, 'Order collected', 'Your order has been successfully collected. Enjoy!'],
  ['served', 5, 'Order Served', 'Your order has been successfully collected. Enjoy!'],
])('a pickup that is %s stands at step %d, "%s", "%s"', (status = '', step, headline, detail) => {
  const texts = [ORDER_PICKUP_STATUS_DESCRIPTIONS[status], ORDER_PICKUP_STATUS_DETAILS[status]]
  expect(getPickupStep(status)).toBe(step)
  expect(texts.map(key => key && t(key))).toEqual([headline, detail])
})
