import { apiEndpoints, type ApiEndpoint } from './endpoints'

const point = { latitude: 24.7, longitude: 46.6 }
const search = { ...point, requestedAt: 100, branchType: 'pickup' } as const

it.each([
  [apiEndpoints.listProducts(undefined, 'pickup'), '/products?page=1&delivery_method=pickup'],
  [apiEndpoints.listUpsellingProducts({}), '/suggested_items'],
  [apiEndpoints.listUpsellingProducts({ country: 'BH' }), '/suggested_items?country=BH'],
  [apiEndpoints.getPaymentGateway({ country: 'SA', location: point }), '/payment_gateway?country=SA'],
  [apiEndpoints.getPaymentGateway({ location: point }), '/payment_gateway?latitude=24.7&longitude=46.6'],
  [apiEndpoints.getPaymentGateway({}), '/payment_gateway'],
  [apiEndpoints.getSavedLocation({ latitude: 24.7 }), '/delivery_locations'],
  [apiEndpoints.getSavedLocation(point), '/delivery_locations?latitude=24.7&longitude=46.6'],
  [apiEndpoints.getVerifications('+966501234567'), '/verifications/%2B966501234567'],
  [
    apiEndpoints.listBranches({ ...search, products: [] }),
    '/branches?branch_type=pickup&latitude=24.7&longitude=46.6&requested_at=100&show_all=false',
  ],
  [
    apiEndpoints.listBranches({ ...search, products: [101, 102], showAll: true }),
    '/branches?branch_type=pickup&latitude=24.7&longitude=46.6&products[]=101&products[]=102&requested_at=100&show_all=true',
  ],
])('%#: %s', (endpoint, url) => expect(endpoint.url).toBe(url))

it('the time of a search makes no new cache entry', () => {
  const keyOf = (requestedAt: number, showAll = false) =>
    apiEndpoints.listBranches({ ...search, requestedAt, showAll }).queryOptions?.queryKey
  expect(keyOf(100)).toEqual(keyOf(200))
  expect(keyOf(100)).not.toEqual(keyOf(100, true))
})

it('an id from outside stays one part of the path', () => {
  expect(apiEndpoints.joinGroupOrder('../orders/7').url).toBe('/carts/..%2Forders%2F7/baskets')
  expect(apiEndpoints.joinGroupOrder('k3f9q').url).toBe('/carts/k3f9q/baskets')
  for (const id of ['.', '..']) expect(() => apiEndpoints.getBranch(id)).toThrow('is no id')
})

it('exactly these calls keep the session when the token is refused', () => {
  const ids = { cartId: 1, basketId: 1, clientId: 'a', latitude: 1, longitude: 1 }
  const kept = Object.entries(apiEndpoints).filter(([, entry]) => {
    const endpoint =
      typeof entry === 'function' ? (entry as (...given: unknown[]) => ApiEndpoint)(ids, 'a', 'b') : entry
    return endpoint.handleUnauthorized === false
  })
  expect(kept.map(([name]) => name).sort()).toEqual([
    'customerArrival',
    'discounts',
    'forgotPassword',
    'getAllCars',
    'getCurbsideTeamMemberInfo',
    'getVerifications',
    'login',
    'orderFeedback',
    'orderRating',
    'postOrderFeedback',
    'register',
    'resendOtp',
    'saveNewCar',
    'smsValidation',
    'updateOrderOnGeoFenceChange',
  ])
})
