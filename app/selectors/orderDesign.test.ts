import { doSetFeatureFlags } from '../state/configuration'
import { makeOrder } from '../testing/orders'
import { stateAfter } from '../testing/state'
import type { OrderDeliveryMethod } from '../types/orders'
import { hasArrivalTicket, isShownInNewDesign } from './orderDesign'

const state = stateAfter(
  doSetFeatureFlags({ enableNewInstoreDesign: true, enableNewCurbsideDesign: true, pickupCustomerArrivalFlow: true }),
)
const { branch } = makeOrder()

it.each<[OrderDeliveryMethod, boolean, boolean]>([
  ['home_delivery', false, false],
  ['pickup', false, true],
  ['in_store_order', true, true],
  ['curbside', true, true],
  ['online_drive_thru', false, false],
])(
  '%s opens by its own switch: %s, and asks whether the customer has come: %s',
  (deliveryMethod, isNew, hasArrival) => {
    const order = { deliveryMethod, branch: { ...branch, supportsPickupCustomerArrivalFlow: true } }
    expect([isShownInNewDesign(state, order), hasArrivalTicket(state, order)]).toEqual([isNew, hasArrival])
  },
)

it('asks for a code at a branch that knows no arrivals', () => {
  const order = { deliveryMethod: 'pickup', branch: { ...branch, supportsPickupCustomerArrivalFlow: false } } as const
  expect(hasArrivalTicket(state, order)).toBe(false)
})
