import { getTranslator } from '../i18n/translate'
import { makeOrder } from '../testing/orders'
import { colors } from '../theme/colors'
import type { ChannelStatus, OrderFlow, PlacedOrder } from '../types/orders'
import {
  getCurbsideEstimatedWaitingTime,
  getPickupArrivalFlowTicketOptions,
  getPickupTicketOptions,
  getQRCodeColour,
} from './pickupTickets'

const t = getTranslator('en')
const now = new Date(2026, 2, 5, 17, 30).getTime() / 1000
const times = { createdAt: now - 300, pickupAt: now + 600 }
const { branch } = makeOrder()

beforeEach(() => jest.useFakeTimers({ now: now * 1000 }))

describe('the ticket', () => {
  const makeTicket = (flow: OrderFlow, fields: Partial<PlacedOrder>, isPastOrder = false) =>
    getPickupTicketOptions(makeOrder({ ...times, url: 'tarven:1', ...fields }), isPastOrder, t, 'en', flow)

  const driveThru = (status: ChannelStatus) => ({ pickup: undefined, onlineDriveThru: { status } })

  it.each<[OrderFlow, Partial<PlacedOrder>, boolean, boolean]>([
    ['pickup', { pickup: { status: 'collecting' } }, true, false],
    ['pickup', { pickup: undefined }, true, false],
    ['pickup', { pickup: { status: 'collecting' }, url: '' }, false, false],
    ['pickup', { pickup: { status: 'picked_up' } }, false, false],
    ['pickup', { pickup: { status: 'pending' }, status: 'Payment Failed' }, false, false],
    ['pickup', { pickup: { status: 'rejected' } }, false, true],
    ['online_drive_thru', driveThru('customer_arrived'), true, false],
    ['online_drive_thru', driveThru('failed'), false, true],
    ['in_store_order', { pickup: undefined, inStoreOrder: { status: 'placed' } }, false, false],
    ['curbside', { pickup: undefined, curbside: { status: 'failed' } }, false, true],
  ])('%s %j can be used: %s, is white: %s', (flow, fields, isUsable, showWhiteCard) => {
    const ticket = makeTicket(flow, fields)
    expect(ticket).toMatchObject({
      viewQRCodeDisabled: !isUsable,
      directionsDisabled: !isUsable,
      shareOrderDisabled: !isUsable,
      showWhiteCard,
    })
  })

  it('is of no more use for a past order', () => {
    expect(makeTicket('pickup', {}, true).viewQRCodeDisabled).toBe(true)
  })

  it('tells the step, else the time', () => {
    expect(makeTicket('pickup', { pickup: { status: 'pending' } }).pickupTimeText).toBe(
      'Pick up in 10 minutes (5:40\u00A0pm)',
    )
    expect(makeTicket('pickup', { pickup: { status: 'rejected' } }).pickupTimeText).toBe('Order rejected')
  })

  it('turns green when the whole time has passed', () => {
    expect([getQRCodeColour(100), getQRCodeColour(99.9)]).toEqual([colors.green, colors.maroon])
  })
})

describe('the arrival flow', () => {
  const normal = { orderType: 'normal', status: 'estimated' } as const

  it.each([
    ["the kitchen's estimate", true, { ...normal, pickupAt: now + 1200 }, '5:50 PM', 1200],
    ["the order's time where the branch estimates nothing", false, { ...normal, pickupAt: now + 1200 }, '5:40 PM', 600],
    [
      "the order's time for a very large order",
      true,
      { ...normal, orderType: 'super_bulk', pickupAt: now + 1200 } as const,
      '5:40 PM',
      600,
    ],
    ["the order's time while the estimate is made", true, { ...normal, status: 'pending' } as const, '5:40 PM', 600],
  ])('counts down to %s', (_, isOrqEptActive, orderEpt, pickupTimeText, timeInSeconds) => {
    const order = makeOrder({ ...times, orderEpt, branch: { ...branch, isOrqEptActive } })
    expect(getPickupArrivalFlowTicketOptions(order, t, 120)).toMatchObject({
      pickupTimeText,
      pickupTimeRemaining: { timeInSeconds },
      pickupWaitingTime: timeInSeconds + 300 - 120,
    })
  })
})

it.each([
  ['with a delay', { ...branch, curbsideExpectedBranchDelayMinutes: 15 }, '5:40 PM - 5:55 PM', 1500],
  ['without one', branch, '5:40 PM - ', 600],
  ['without a branch', null, '5:40 PM - ', 600],
])('brings an order to the car, %s', (_, branch, pickupTimeText, timeInSeconds) => {
  expect(getCurbsideEstimatedWaitingTime({ ...times, branch }, 120)).toMatchObject({
    pickupTimeText,
    pickupTimeRemaining: { timeInSeconds },
    pickupWaitingTime: timeInSeconds + 180,
  })
})
