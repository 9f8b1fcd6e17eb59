import { getTranslator } from '../i18n/translate'
import {
  filterOptions,
  getCurrentButtonText,
  getCurrentFlow,
  getCurrentFlowOptionalText,
  getModalCurrentFlow,
  getOrderOptions,
  type OrderOptionsInput,
} from './orderOptions'

const t = getTranslator('en')
const point = { latitude: 24.7, longitude: 46.7 }
const everything: OrderOptionsInput = {
  flow: 'delivery',
  isDeliveryEnabled: true,
  isPickupEnabled: true,
  isPickupFromDriveThruEnabled: true,
  isInStoreEnabled: true,
}
const getRows = (input: Partial<OrderOptionsInput>) => getOrderOptions(t, { ...everything, ...input })

it('shows the four channels', () => {
  const choosable = { isSelected: false, disabled: false, loading: false }
  expect(getRows({})).toEqual([
    { id: 0, optionText: 'Deliver to an address', ...choosable, isSelected: true },
    { id: 1, optionText: 'Pickup from a restaurant', ...choosable },
    { id: 2, optionText: 'Pickup from ZOLK Thru', ...choosable },
    { id: 3, optionText: 'Scan to Order', ...choosable },
  ])
})

it.each([
  ['delivery', [0]],
  ['pickup', [1]],
  ['online_drive_thru', [2]],
  ['in_store_order', [3]],
  ['curbside', [3]],
] as const)('marks the row of %s', (flow, ids) => {
  const marked = getRows({ flow }).filter(row => row.isSelected)
  expect(marked.map(row => row.id)).toEqual(ids)
})

it('waits for the switches, then tells that pickup is off', () => {
  const waiting = getRows({ isPickupEnabled: undefined, isPickupFromDriveThruEnabled: undefined })
  const off = getRows({ isPickupEnabled: false, isPickupFromDriveThruEnabled: false })
  for (const id of [1, 2]) {
    expect(waiting[id]).toMatchObject({ loading: true, disabled: true })
    expect(off[id]).toMatchObject({ loading: false, disabled: true })
  }
  expect(waiting[1]?.optionText).toBe('Pickup from a restaurant')
  expect(off[1]?.optionText).toBe('Pickup from a restaurant (currently unavailable)')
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

it.each([
  [false, true, [0, 1, 2, 3]],
  [true, true, [0, 1, 3]],
  [false, false, [0, 1, 2]],
  [true, false, [0, 1]],
])('drive-through hidden: %s, in-store on: %s leaves the rows %j', (hideZolkThru, isInStoreEnabled, ids) => {
  expect(filterOptions(getRows({}), hideZolkThru, isInStoreEnabled).map(row => row.id)).toEqual(ids)
})

it.each([
  [0, 'pickup', 'delivery', 'Choose an address'],
  [1, 'delivery', 'pickup', 'Choose a restaurant'],
  [2, 'delivery', 'online_drive_thru', 'Choose a ZOLK Thru'],
  [3, 'pickup', 'in_store_order', 'Open Camera'],
  [3, 'curbside', 'curbside', 'Open Camera'],
  [7, 'curbside', 'delivery', 'Choose an address'],
  [undefined, 'pickup', 'delivery', 'Choose an address'],
] as const)('confirming row %s during %s chooses %s', (id, currentFlow, flow, button) => {
  expect(getModalCurrentFlow(id, currentFlow)).toBe(flow)
  expect(t(getCurrentButtonText(id))).toBe(button)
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
  ['pickup', { headerContent: '' }, 'Home'],
  ['pickup', { headerContent: '', deliveryLocation: point }, ''],
  ['delivery', { selectedSavedLocation: { name: 'Work' }, deliveryLocation: point }, 'Work'],
  ['delivery', { savedLocations: [] }, ''],
] as const)('under %s with %j stands "%s"', (flow, input, text) => {
  expect(getCurrentFlowOptionalText({ flow, savedLocations: homeAndWork, ...input })).toBe(text)
})
