import type { StackScreenProps } from '@react-navigation/stack'
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native'
import { SafeAreaInsetsContext } from 'react-native-safe-area-context'
import type { ReactTestInstance } from 'react-test-renderer'
import { QUERY_KEYS, queryClient } from '../../../api/queryClient'
import { PopupModal } from '../../../components/PopupModal'
import { navigate } from '../../../platform/navigation'
import { doSetConfig } from '../../../state/configuration'
import { addOrderToFeedbackOrdersList, doCancelOrder, doFetchOrders } from '../../../state/orders'
import { handleAddOrderRatingAsync } from '../../../state/ratings'
import { answerDialog } from '../../../testing/answerDialog'
import { AppScreens } from '../../../testing/AppScreens'
import { makeOrder } from '../../../testing/orders'
import { createSurroundings } from '../../../testing/surroundings'
import type { ChannelStatus, PlacedOrder } from '../../../types/orders'
import type { RootRoutes } from '../../../types/routes'
import { getPickupFlow } from '../../../utils/orderChannels'
import { OrderDetails } from '../tracking/OrderDetails'
import { DeliveryOrder } from './DeliveryOrder'
import { Order } from './Order'
import { OrderPage } from './OrderPage'
import { PickupFlowRouter, PickupOrder } from './PickupOrder'
import { TicketFrame } from './TicketFrame'

// A font is no code.
jest.mock('../../../platform/ticketFont', () => ({ useTicketFont: () => 'digits' }))

const now = new Date(2026, 2, 5, 17, 30).getTime()
beforeEach(() => jest.useFakeTimers({ now }))
afterEach(() => jest.useRealTimers())

const times = { createdAt: now / 1000 - 30, pickupAt: now / 1000 + 600, url: 'tarven:1', pickupCode: '0482' }

function open(fields: Partial<PlacedOrder>, featureFlags: Record<string, boolean> = {}) {
  const order = makeOrder({ ...times, status: 'Accepted', ...fields })
  const flow = getPickupFlow(order)
  queryClient.setQueryData([QUERY_KEYS.FETCH_ORDER, order.id], { order, statusHistory: [] })
  const surroundings = createSurroundings('en', doSetConfig({ featureFlags, adminConfiguration: {} }))
  render(flow ? <PickupOrder order={order} flow={flow} /> : <DeliveryOrder order={order} />, {
    wrapper: surroundings.wrapper,
  })
  return surroundings
}

const delivery = (status: ChannelStatus) => ({
  deliveryMethod: 'home_delivery' as const,
  pickup: undefined,
  delivery: { status },
})
const curbside = (status: ChannelStatus) => ({
  deliveryMethod: 'curbside' as const,
  pickup: undefined,
  curbside: { status },
})
const inStore = (status: ChannelStatus) => ({
  deliveryMethod: 'in_store_order' as const,
  pickup: undefined,
  inStoreOrder: { status },
})
const driveThru = (status: ChannelStatus) => ({
  deliveryMethod: 'online_drive_thru' as const,
  pickup: undefined,
  onlineDriveThru: { status },
})

it.each<[string, Partial<PlacedOrder>, string, boolean]>([
  ['accepted', {}, 'ORDER PLACED', true],
  ['being paid', { status: 'Processing' }, 'Verifying your payment', false],
  ['not known to be paid', { status: 'Received' }, 'Verifying your payment', false],
  ['unpaid', { status: 'Expired' }, 'There has been a problem \nverifying your payment', false],
  ['refunded', { status: 'Payment Refunded' }, 'ORDER CANCELED', false],
  ['failed', { status: 'Failed' }, 'Order failed', false],
  ['rejected', { pickup: { status: 'rejected' } }, 'Order rejected', false],
  ['picked up', { pickup: { status: 'completed' } }, 'Order collected!', false],
  ['in the lane', driveThru('placed'), 'ORDER PLACED', true],
  ['refused in the lane', driveThru('failed'), 'Order failed', false],
  ['refused at the car', curbside('rejected'), 'Order rejected', false],
  ['refused at the table', inStore('failed'), 'Order failed', false],
  ['never collected', { pickup: { status: 'uncollected' } }, 'Order failed', false],
  ['on its way', delivery('out_for_delivery'), 'Out for delivery', false],
  ['refunded delivery', { ...delivery('pending'), status: 'Payment Refunded' }, 'ORDER CANCELED', false],
  [
    'unpaid delivery',
    { ...delivery('pending'), status: 'Expired' },
    'There has been a problem \nverifying your payment',
    false,
  ],
  ['not known to be paid', { ...delivery('pending'), status: 'Received' }, 'Verifying your payment', false],
  ['failed delivery', { ...delivery('pending'), status: 'Failed' }, 'Order failed', false],
  ['rejected delivery', delivery('rejected'), 'Order failed', false],
  ['delivered', delivery('delivered'), 'Delivered!', false],
])('%s: says so, and has a PIN only when something can be had for it', (_, fields, title, hasPin) => {
  open(fields)
  expect(screen.getAllByText(title, { exact: false })[0]).toBeOnTheScreen()
  expect(screen.queryAllByLabelText('0 4 8 2')).toHaveLength(hasPin ? 1 : 0)
})

it.each([driveThru('served'), inStore('completed'), { pickup: { status: 'uncollected' } } as const])(
  'what has been handed over, or never will be, can no longer be cancelled: %j',
  fields => {
    open(fields)
    expect(screen.queryByText('Cancel order')).toBeNull()
  },
)

it.each<[Partial<PlacedOrder>, string]>([
  [{ ...driveThru('placed'), status: 'Payment Failed' }, 'There has been a problem'],
  [{ ...driveThru('placed'), status: 'Payment Refunded' }, 'Order Refunded'],
  [{ ...driveThru('collecting'), status: 'Failed' }, 'Order failed'],
  [driveThru('rejected'), 'Order rejected'],
  [{ ...curbside('collecting'), status: 'Payment Refunded' }, 'Order Refunded'],
  [{ ...inStore('collecting'), status: 'Payment Refunded' }, 'Order Refunded'],
])('the history sends nobody to the branch for an order that will not be had: %j', (fields, state) => {
  const order = makeOrder({ ...times, status: 'Accepted', ...fields })
  render(<PickupFlowRouter order={order} flow={getPickupFlow(order)!} />, createSurroundings())
  expect(screen.getByText(state, { exact: false })).toBeOnTheScreen()
  for (const text of ['Pick up', 'Pickup', 'ready'])
    expect(screen.queryByText(text, { exact: false })).not.toBeOnTheScreen()
  expect(screen.queryByLabelText('0 4 8 2')).toBeNull()
})

it('an order that was brought to the car shows its last stage, and is rated once', () => {
  const { store, actions } = open(curbside('delivered'))
  expect(screen.getByText('Order collected!')).toBeOnTheScreen()
  expect(screen.getByTestId('BagIconIcon', { includeHiddenElements: true })).toBeOnTheScreen()
  for (const thumb of ['Good', 'Not so good']) fireEvent.press(screen.getByText(thumb))
  expect(actions.filter(handleAddOrderRatingAsync.match)).toHaveLength(1)
  act(() => void store.dispatch(addOrderToFeedbackOrdersList(1)))
  expect(screen.queryByText('How was your experience?')).toBeNull()
})

it('the PIN stays when the customer has arrived: now it is asked for', () => {
  const branch = { ...makeOrder().branch, supportsPickupCustomerArrivalFlow: true }
  const pickup = { status: 'prepared', customerArrival: { checkedIn: true } } as const
  open({ branch, pickup }, { pickupCustomerArrivalFlow: true })
  expect(screen.getByText('Your order is ready to be collected.')).toBeOnTheScreen()
  expect(screen.getByLabelText('0 4 8 2')).toBeOnTheScreen()
})

it('the number that is called out stays in sight until the order is handed over', () => {
  const branch = { ...makeOrder({}).branch, showSosNumberInTarvenApp: true }
  const order = { deliveryMethod: 'in_store_order', pickup: undefined, branch, invoiceNumber: '217' } as const
  for (const status of ['customer_arrived', 'collecting', 'prepared'] as const) {
    open({ ...order, inStoreOrder: { status } }, { showSosNumber: true })
    expect(screen.getByText('217')).toBeOnTheScreen()
  }
})

it('a cancellation can be confirmed once; the next answer decides whether there is still something to cancel', async () => {
  const { actions } = open({})
  const button = () => screen.queryByText('Cancel order')
  fireEvent.press(button()!)
  await answerDialog(1)
  expect(actions.filter(doCancelOrder.match)).toHaveLength(1)
  expect(button()).toBeNull()

  act(() => {
    jest.advanceTimersByTime(5000)
    queryClient.setQueryData([QUERY_KEYS.FETCH_ORDER, 1], { order: makeOrder(times), statusHistory: [] })
    jest.advanceTimersByTime(10)
  })
  expect(button()).toBeOnTheScreen()
  act(() => jest.advanceTimersByTime(100_000))
  expect(button()).toBeNull()
})

it("an order whose answer lacks its history has its PIN all the same, also when the list doesn't know it", () => {
  queryClient.setQueryData([QUERY_KEYS.FETCH_ORDER, 1], { order: makeOrder({ ...times, status: 'Accepted' }) })
  const first = { name: 'Order', params: { id: 1 } } as const
  render(<AppScreens screens={{ Order }} first={first} />, createSurroundings())
  expect(screen.getByLabelText('0 4 8 2')).toBeOnTheScreen()
})

it('below the note of a lost connection the ticket keeps no distance from the clock, and a layer above both does', () => {
  const order = makeOrder({ ...times, status: 'Accepted' })
  queryClient.setQueryData([QUERY_KEYS.FETCH_ORDER, 1], { order, statusHistory: [] })
  queryClient
    .getQueryCache()
    .find({ queryKey: [QUERY_KEYS.FETCH_ORDER, 1] })
    ?.setState({ status: 'error' })
  const Page = ({ navigation }: StackScreenProps<RootRoutes, 'Order'>) => (
    <OrderPage
      id={1}
      navigation={navigation}
      onClose={jest.fn()}
      renderTicket={() => (
        <TicketFrame title="Ticket">
          <PopupModal isVisible title="Popup" buttonText="OK" onClose={jest.fn()} />
        </TicketFrame>
      )}
    />
  )
  const clock = { top: 40, right: 0, bottom: 0, left: 0 }
  render(
    <SafeAreaInsetsContext value={clock}>
      <AppScreens screens={{ Order: Page }} first={{ name: 'Order', params: { id: 1 } }} />
    </SafeAreaInsetsContext>,
    createSurroundings(),
  )
  const isBelowClock = (text: string) => {
    for (let view: ReactTestInstance | null = screen.getByText(text); view; view = view.parent)
      for (const style of [view.props['style'], view.props['contentContainerStyle']] as StyleProp<ViewStyle>[])
        if (typeof view.type === 'string' && Number(StyleSheet.flatten(style)?.paddingTop) >= clock.top) return true
    return false
  }
  expect(['Retry', 'Ticket', 'Popup'].map(isBelowClock)).toEqual([true, false, true])
})

it.each([
  ['Order', Order],
  ['OrderDetails', OrderDetails],
] as const)('whoever leaves "%s" finds its card on the home screen as new as the page was', async (name, Page) => {
  const { actions, wrapper } = createSurroundings('en')
  render(<AppScreens screens={{ [name]: Page }} />, { wrapper })
  await act(async () => navigate(name, { id: 900 }))
  expect(actions).not.toContainEqual(doFetchOrders(false))
  await act(async () => navigate('Home'))
  expect(actions).toContainEqual(doFetchOrders(false))
})
