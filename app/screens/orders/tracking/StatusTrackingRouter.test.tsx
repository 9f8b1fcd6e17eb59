import { render, screen } from '@testing-library/react-native'
import { setCurbsideTeamMemberInfo } from '../../../state/cars'
import { store } from '../../../state/store'
import { InApp } from '../../../testing/hooks'
import { makeOrder } from '../../../testing/orders'
import type { OrderEpt, PlacedOrder } from '../../../types/orders'
import { StatusTrackingRouter } from './StatusTrackingRouter'

jest.mock('../../../hooks/useWatchGPSPermissions', () => ({
  useWatchGPSPermissions: () => ({ gpsEnabled: true, fetchLocationWithPermission: jest.fn() }),
}))

const at = (hour: number, minute = 0) => new Date(2024, 0, 1, hour, minute).getTime() / 1000

const draw = (order: PlacedOrder, state: object = {}) =>
  render(
    <InApp>
      <StatusTrackingRouter order={order} statusHistory={[]} refetch={jest.fn()} isExpanded {...state} />
    </InApp>,
  )

const { branch } = makeOrder()
const LABEL = 'Estimated pickup time'
const CALCULATING = 'Calculating your pickup time...'

type Case = { ept?: Partial<OrderEpt> | null; order?: Partial<PlacedOrder>; isOrderComplete?: boolean; shown: string[] }

test.each<Case>([
  { order: { branch }, ept: { orderType: 'normal', pickupAt: at(14) }, shown: [LABEL, '1:00 PM'] },
  { ept: { orderType: 'normal', pickupAt: at(14) }, shown: [LABEL, '2:00 PM'] },
  { ept: { orderType: 'normal' }, shown: [LABEL, CALCULATING] },
  { ept: null, shown: [LABEL, CALCULATING] },
  { ept: null, isOrderComplete: true, shown: [] },
  { ept: { orderType: 'super_bulk', pickupAtStart: at(14), pickupAtEnd: at(15) }, shown: [] },
  { ept: { pickupAtStart: at(14), pickupAtEnd: at(14, 20) }, shown: [LABEL, '2:00 pm - 2:20 pm'] },
  { order: { branch, pickupEptState: 'delayed' }, shown: ['Delayed', '1:00 PM'] },
])('of its pickup time an order says $shown', ({ ept = null, order, isOrderComplete, shown }) => {
  const kitchen = { ...branch, isOrqEptActive: true }
  draw(makeOrder({ branch: kitchen, pickupAt: at(13), orderEpt: ept as OrderEpt, ...order }), { isOrderComplete })
  const texts = screen.queryAllByText(/pickup time|Delayed|\d:\d\d/i).map(({ props }) => props['children'] as string)
  expect(texts).toEqual(shown)
})

test('a runner nobody knows has no buttons that would dial nothing', () => {
  const order = makeOrder({ deliveryMethod: 'curbside', curbside: { status: 'out_for_delivery' } })
  store.dispatch(setCurbsideTeamMemberInfo({}))
  const { unmount } = draw(order, { canTrackCurbsideRunner: true })
  expect(screen.queryByText('Team Member')).toBeNull()
  unmount()
  store.dispatch(setCurbsideTeamMemberInfo({ firstName: 'Noura', telephone: '00966501234567' }))
  draw(order, { canTrackCurbsideRunner: true })
  expect(screen.getByText('Noura')).toBeOnTheScreen()
  expect(screen.getByTestId('driver-contacts')).toBeOnTheScreen()
})
