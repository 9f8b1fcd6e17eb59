import { act, render, screen, userEvent } from '@testing-library/react-native'
import { doSetConfig } from '../../../state/configuration'
import { addOrderToFeedbackOrdersList, doAddOrders, doFetchOrders } from '../../../state/orders'
import { openNavigation } from '../../../testing/navigation'
import { makeOrder } from '../../../testing/orders'
import { createSurroundings } from '../../../testing/surroundings'
import type { PlacedOrder } from '../../../types/orders'
import { OrderCarousel } from './OrderCarousel'

const mockAsk = jest.fn((_endpoint: { endpoint?: unknown }) => new Promise(() => undefined))
jest.mock('../../../api/askServer', () => ({ askServer: (endpoint: object) => mockAsk(endpoint) }))

let mockIsFocused = true
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual<object>('@react-navigation/native'),
  useIsFocused: () => mockIsFocused,
}))

beforeEach(() => {
  mockIsFocused = true
  mockAsk.mockClear()
})

const now = Math.floor(Date.now() / 1000)

function open(featureFlags: Record<string, boolean>, ...orders: Partial<PlacedOrder>[]) {
  const made = orders.map((order, index) =>
    makeOrder({ id: index + 1, status: 'Accepted', createdAt: now - 60, pickupAt: now + 450, url: 'code', ...order }),
  )
  const config = doSetConfig({ featureFlags, adminConfiguration: {} })
  const surroundings = createSurroundings('en', config, doAddOrders(made))
  render(<OrderCarousel />, { wrapper: surroundings.wrapper })
  return surroundings
}

const home = { deliveryMethod: 'home_delivery', pickup: undefined } as const
const completed = { pickup: { status: 'completed' } } as const
const rated = { enableOrderRatings: true }

type Case = [what: string, flags: Record<string, boolean>, order: Partial<PlacedOrder>, label: RegExp]

test.each<Case>([
  ['the new design', { enableNewPickupDesign: true }, {}, /# T1.*Preparing/],
  ['the PIN', {}, {}, /PIN #0123.*Pick up in 7 minutes/],
  ['a drive-through', { enableNewPickupDesign: true }, { deliveryMethod: 'online_drive_thru' }, /PIN #0123/],
  ['the time in the car', {}, { deliveryMethod: 'curbside' }, /ORDER # T1.*TIME LEFT07 Mins/],
  [
    'an order on its way to the car',
    {},
    { deliveryMethod: 'curbside', pickup: undefined, curbside: { status: 'out_for_delivery' } },
    /Receive your order/,
  ],
  ['a refused order', {}, { deliveryMethod: 'pickup', pickup: { status: 'rejected' } }, /Order rejected/],
  ['a delivery', {}, { ...home, delivery: { status: 'pending' } }, /ORDER # T1Pending/],
  ['its payment', {}, { ...home, status: 'Processing' }, /ORDER # T1Verifying your payment/],
  ['a failed one', {}, { ...home, status: 'Failed' }, /There has been a problem/],
  ['a rating', rated, completed, /ORDER # T1Order collected.*Rate your order/],
  ['a rating beside the new delivery', { ...rated, enableNewDeliveryDesign: true }, completed, /^#T1Order collected/],
  ['a rating beside the new curbside', { ...rated, enableNewCurbsideDesign: true }, completed, /^ORDER # T1/],
])('a card shows %s', (_, flags, order, text) => {
  open(flags, order)
  expect(screen.getAllByRole('button')[0]).toHaveTextContent(text)
})

test('each card leads to its order; only the older ones ask for the list anew, and the code opens by itself', async () => {
  const getRoutes = openNavigation()
  const { actions } = open({ enableNewDeliveryDesign: true }, { ...home, delivery: { status: 'pending' } }, {})
  const [floater, card] = screen.getAllByRole('button')
  await userEvent.press(floater!)
  expect(getRoutes().at(-1)).toEqual({ name: 'OrderDetails', params: { id: 1 } })
  expect(actions).toEqual([])

  await userEvent.press(card!)
  expect(getRoutes().at(-1)).toEqual({ name: 'Order', params: { id: 2 } })
  expect(actions).toEqual([doFetchOrders(false)])

  await userEvent.press(screen.getByRole('button', { name: 'QR code of the order' }))
  expect(getRoutes().slice(-2)).toMatchObject([{ name: 'Order' }, { name: 'QRCodeDetails', params: { id: 2 } }])
})

test('what waits for a rating comes last, and goes once it has one', () => {
  const { store } = open(rated, completed, {})
  const getCards = () => screen.getAllByText(/PIN #|ORDER #/).map(({ props }) => String(props['children']))
  expect(getCards()).toEqual([expect.stringContaining('PIN #'), 'ORDER # T1'])
  act(() => void store.dispatch(addOrderToFeedbackOrdersList(1)))
  expect(getCards()).toHaveLength(1)
})

it('the minutes of a card go by', () => {
  jest.useFakeTimers()
  open({}, { deliveryMethod: 'curbside' })
  act(() => void jest.advanceTimersByTime(120_000))
  expect(screen.getAllByRole('button')[0]).toHaveTextContent(/TIME LEFT05 Mins/)
  jest.useRealTimers()
})

test('nothing is asked of an order while another screen covers the home screen', () => {
  mockIsFocused = false
  open({ enableNewPickupDesign: true }, {})
  expect(screen.getByRole('button')).toHaveTextContent(/# T1/)
  expect(mockAsk).not.toHaveBeenCalled()
})
