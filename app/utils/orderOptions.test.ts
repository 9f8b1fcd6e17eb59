import { getTranslator } from '../i18n/translate'
import type { OrderFlow } from '../types/orders'
import { orderFlows } from './orderChannels'
import {
  getConfirmText,
  getCurrentFlow,
  getCurrentFlowOptionalText,
  getOrderOptions,
  isListed,
  type ChannelOffers,
  type OrderOptionsInput,
} from './orderOptions'

const t = getTranslator('en')
const point = { latitude: 24.7, longitude: 46.7 }
const offers = Object.fromEntries(orderFlows.map(flow => [flow, true])) as ChannelOffers
const getRows = (input: Partial<OrderOptionsInput>) => getOrderOptions(t, { flow: 'delivery', offers, ...input })

it('shows the four ways to order', () => {
  const choosable = { isSelected: false, disabled: false, loading: false }
  expect(getRows({})).toEqual([
    { flow: 'delivery', optionText: 'Deliver to an address', ...choosable, isSelected: true },
    { flow: 'pickup', optionText: 'Pickup from a restaurant', ...choosable },
    { flow: 'online_drive_thru', optionText: 'Pickup from ZOLK Thru', ...choosable },
    { flow: 'in_store_order', optionText: 'Scan to Order', ...choosable },
  ])
})

it.each<[OrderFlow, string, string]>([
  ['delivery', 'Deliver to an address', 'Choose an address'],
  ['pickup', 'Pickup from a restaurant', 'Choose a restaurant'],
  ['online_drive_thru', 'Pickup from ZOLK Thru', 'Choose a ZOLK Thru'],
  ['in_store_order', 'Scan to Order', 'Open Camera'],
  ['curbside', 'Scan to Order', 'Open Camera'],
])('marks the row of %s, and says how it goes on', (flow, optionText, button) => {
  const marked = getRows({ flow }).filter(row => row.isSelected)
  expect(marked).toMatchObject([{ flow, optionText }])
  expect(t(getConfirmText(flow))).toBe(button)
})

it('waits for the switches, then tells that pickup is off', () => {
  const waiting = getRows({ offers: { ...offers, pickup: undefined } })
  const off = getRows({ offers: { ...offers, pickup: false } })
  expect(waiting[1]).toMatchObject({ loading: true, disabled: true, optionText: 'Pickup from a restaurant' })
  expect(off[1]).toMatchObject({
    loading: false,
    disabled: true,
    optionText: 'Pickup from a restaurant (currently unavailable)',
  })
})

it.each([
  [{}, 'Deliver to an address', undefined],
  [{ deliveryLocation: point }, 'Delivery to:', 'Address confirmed'],
  [{ deliveryLocation: point, selectedSavedLocation: { name: 'Home' } }, 'Delivery to:', 'Address confirmed Home'],
  [{ deliveryLocation: point, selectedSavedLocation: { name: '' } }, 'Delivery to:', 'Address confirmed'],
  [{ selectedSavedLocation: { name: '' } }, 'Deliver to an address', undefined],
])('with %j the delivery row says "%s", "%s"', (input, optionText, optionalText) => {
  expect(getRows(input)[0]).toMatchObject({ optionText, optionalText })
})

it('names the branch of a pickup', () => {
  expect(getRows({ pickupRestaurant: { name: 'Olaya', city: 'Riyadh' } })[1]?.optionalText).toBe('Olaya, Riyadh')
})

it('lists delivery and pickup always, the others where they can be had', () => {
  const getListed = (those: ChannelOffers) => getRows({}).flatMap(({ flow }) => (isListed(flow, those) ? flow : []))
  expect(getListed({} as ChannelOffers)).toEqual(['delivery', 'pickup'])
  expect(getListed(offers)).toHaveLength(4)
})

it.each([
  ['pickup', false, 'Pickup'],
  ['pickup', true, 'Car Pickup'],
  ['online_drive_thru', true, 'ZOLK Thru'],
  ['in_store_order', false, 'Self-Ordering'],
  ['curbside', false, 'Car Pickup'],
  ['delivery', true, 'Delivery'],
] as const)('calls %s with curbside on: %s "%s"', (flow, isCurbsideOn, label) => {
  expect(getCurrentFlow(t, flow, isCurbsideOn)).toBe(label)
})

const homeAndWork = [{ name: 'Home' }, { name: 'Work' }]

it.each([
  ['pickup', { headerContent: 'Olaya, Riyadh', selectedSavedLocation: { name: 'Work' } }, 'Olaya, Riyadh'],
  ['delivery', { headerContent: 'Olaya, Riyadh' }, 'Home'],
  // A saved address says nothing of where the customer fetches the order.
  ['pickup', { headerContent: '', selectedSavedLocation: { name: 'Work' } }, ''],
  ['online_drive_thru', { headerContent: undefined }, ''],
  ['delivery', { deliveryLocation: point }, ''],
  ['delivery', { selectedSavedLocation: { name: 'Work' }, deliveryLocation: point }, 'Work'],
  ['delivery', { savedLocations: [] }, ''],
] as const)('under %s with %j stands "%s"', (flow, input, text) => {
  expect(getCurrentFlowOptionalText({ flow, savedLocations: homeAndWork, ...input })).toBe(text)
})
