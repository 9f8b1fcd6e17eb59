import { confirmPickupRestaurant, setDeliveryAvailability, setOrderFlow } from '../state/location'
import { prepareApp } from '../testing/app'
import { renderInApp } from '../testing/hooks'
import { makeOrder } from '../testing/orders'
import { useFetchProductQuery } from './products'

const openApp = prepareApp()
const { branch } = makeOrder()

test.each([
  ['a pickup order', [setOrderFlow('pickup'), confirmPickupRestaurant({ ...branch, id: 12 })], { branchId: '12' }],
  [
    'a delivery',
    [setOrderFlow('delivery'), setDeliveryAvailability({ deliveryAreaId: 601, status: 'available', details: '' })],
    { deliveryAreaId: '601' },
  ],
])('%s asks for a product of its own place', async (_name, before, place) => {
  const app = await openApp({ before })
  const { result } = renderInApp(() => useFetchProductQuery(101))
  await app.until(() => result.current.data)
  const channel = 'branchId' in place ? 'pickup' : 'delivery'
  expect(await app.requests()).toMatchObject([{ path: '/api/v2/products/101', query: { channel, ...place } }])
})

test('before a branch is chosen nothing is asked', async () => {
  const app = await openApp({ before: [setOrderFlow('pickup')] })
  const { result } = renderInApp(() => useFetchProductQuery(101))
  expect(result.current.fetchStatus).toBe('idle')
  expect(await app.requests()).toEqual([])
})
