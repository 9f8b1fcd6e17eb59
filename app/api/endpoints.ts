import { settings } from '../platform/settings'
import type { AreaAlert } from '../types/areaAlerts'
import type { Branch } from '../types/branches'
import type { Car } from '../types/cars'
import type { HeroItem, MenuEntry, Product, SuggestedItem } from '../types/catalogue'
import type { PaymentCard, PaymentGatewayInfo, PaymentSession, ThreeDSecureStatus } from '../types/checkout'
import type { Configuration, FeatureFlags } from '../types/configuration'
import type { CountryCode } from '../types/countries'
import type { Discount } from '../types/discounts'
import type { CartItem, GroupCart, IndividualBasket } from '../types/groupOrders'
import type { Coordinates, DeliveryAvailability, SavedDeliveryLocation } from '../types/location'
import type {
  CurbsideTeamMember,
  DriverStatus,
  OrderDeliveryMethod,
  OrderDetailsAnswer,
  OrderFlow,
  PlacedOrder,
  ServerBasket,
} from '../types/orders'
import type { ReviewFeedbackOptions } from '../types/ratings'
import type { SmsVerification, User } from '../types/session'
import type { AppVersionInfo } from '../types/versions'
import { STALE_TIME } from '../utils/staleTimes'
import { addCountryToUrl, addLocationToUrl, getFullURL, path, toQuery } from './urls'

/** One call to the ordering server. It knows the type of its answer, so that callers need no casts. */
export type ApiEndpoint<Answer = unknown> = {
  method: 'GET' | 'POST' | 'PUT' | 'DELETE'
  /** Below the first version of the server's interface. */
  url: string
  /** In place of `url`, for what stands elsewhere. */
  fullUrl?: string
  /** Headers that go with this call only. */
  featureFlags?: Record<string, string>
  /** Whether a refusal of the customer's token ends the session; unless said, it does. */
  handleUnauthorized?: boolean
  /** For how many milliseconds an answer is used again, and under which key. */
  queryOptions?: {
    staleTime: number | ((query: { state: { data?: unknown } }) => number)
    queryKey?: readonly unknown[]
  }
  /** Never there: it only carries the type. */
  _answer?: Answer
}

type Rest = Omit<ApiEndpoint, 'method' | 'url' | '_answer'>

const endpoint =
  (method: ApiEndpoint['method']) =>
  <Answer>(url: string, rest?: Rest): ApiEndpoint<Answer> => ({ method, url, ...rest })

export const get = endpoint('GET')
export const post = endpoint('POST')
export const put = endpoint('PUT')
export const remove = endpoint('DELETE')

export const getTimeInMilliSeconds = (seconds: number) => seconds * 1000

/** Without a key of its own an answer is kept under everything that the request says. */
export const keep = (freshness: keyof typeof STALE_TIME, ...queryKey: unknown[]): Rest => ({
  queryOptions: {
    staleTime: getTimeInMilliSeconds(STALE_TIME[freshness]),
    ...(queryKey.length > 0 && { queryKey }),
  },
})

/** For menus: an empty one, or whatever else came in its place, is no answer to keep. */
export const keepFilled = (freshness: keyof typeof STALE_TIME, ...queryKey: unknown[]): Rest => ({
  queryOptions: {
    staleTime: ({ state: { data } }) =>
      Array.isArray(data) && data.length > 0 ? getTimeInMilliSeconds(STALE_TIME[freshness]) : 0,
    queryKey,
  },
})

/** For calls whose refusal says nothing about the session. */
export const keepSession = { handleUnauthorized: false } satisfies Rest

/** The answer to a change that has nothing else to tell. */
export type Done = { status: string }

type Id = number | string
type Basket = { cartId: Id; basketId: Id }
type BranchSearch = Partial<Coordinates> & {
  products?: number[]
  /** Unix seconds. */
  requestedAt: number
  branchType: OrderFlow
  showAll?: boolean
}

/** Every call to the ordering server, but for the few that stand beside their only sender. */
export const apiEndpoints = {
  // Session, account and configuration.
  config: get<Configuration>('/config', keep('config')),
  featureFlags: get<FeatureFlags>('/feature_flags', keep('featureFlags')),
  appVersions: get<AppVersionInfo[]>('/app_versions', keep('appVersions')),
  discounts: () => get<Discount[]>('/discounts', keepSession),
  countries: get<{ countryCode: CountryCode }>('/countries', keep('countries')),
  login: post<User>('/sessions', keepSession),
  register: post<User>('/users', keepSession),
  updateUser: put<User>('/users'),
  deleteUser: remove<Done>('/users'),
  forgotPassword: post<Done>('/passwords', keepSession),
  smsValidation: (userId: Id) => post<Done>(path`/users/${userId}/validation`, keepSession),
  resendOtp: post<SmsVerification>('/verifications', keepSession),
  getVerifications: (telephone: string) => get<SmsVerification>(path`/verifications/${telephone}`, keepSession),

  // Catalogue.
  listProducts: (page = 1, deliveryMethod: OrderDeliveryMethod) =>
    get<Product[]>(
      path`/products?page=${page}&delivery_method=${deliveryMethod}`,
      // The last page is always empty.
      (page === 1 ? keepFilled : keep)('products', 'products', page, deliveryMethod),
    ),
  menuItems: (deliveryMethod: OrderDeliveryMethod) =>
    get<MenuEntry[]>(
      path`/menu_items?delivery_method=${deliveryMethod}`,
      keepFilled('menuItems', 'menuItems', deliveryMethod),
    ),
  heroItems: get<HeroItem[]>('/hero_items', keep('heroItems')),
  listUpsellingProducts: ({ country }: { country?: CountryCode }) =>
    get<SuggestedItem[]>(
      country ? addCountryToUrl('/suggested_items', country) : '/suggested_items',
      keep('suggestedItems', 'suggested_items', country),
    ),
  listBranchMenu: (branchId: Id, deliveryMethod: OrderDeliveryMethod) =>
    get<MenuEntry[]>(
      path`/branches/${branchId}/menu_items?delivery_method=${deliveryMethod}`,
      keepFilled('branchMenu', `menuItems/branches/${branchId}/${deliveryMethod}`),
    ),
  listBranchProducts: (branchId: Id, page: number, deliveryMethod: OrderDeliveryMethod) =>
    get<Product[]>(
      path`/branches/${branchId}/products?page=${page}&delivery_method=${deliveryMethod}`,
      keep('branchProducts', 'branches', branchId, page, deliveryMethod),
    ),
  listDeliveryAreaMenu: (areaId: Id, deliveryMethod: OrderDeliveryMethod) =>
    get<MenuEntry[]>(
      path`/delivery_areas/${areaId}/menu_items?delivery_method=${deliveryMethod}`,
      keepFilled('branchMenu', `menuItems/deliveryAreas/${areaId}/${deliveryMethod}`),
    ),
  listDeliveryAreaProducts: (areaId: Id, page: number, deliveryMethod: OrderDeliveryMethod) =>
    get<Product[]>(
      path`/delivery_areas/${areaId}/products?page=${page}&delivery_method=${deliveryMethod}`,
      keep('branchProducts', 'delivery_areas', areaId, page, deliveryMethod),
    ),

  // Places.
  listBranches({ latitude, longitude, products, requestedAt, branchType, showAll = false }: BranchSearch) {
    const search = (requested_at?: number) =>
      `/branches${toQuery({ branch_type: branchType, latitude, longitude, products, requested_at, show_all: showAll })}`
    const url = search(requestedAt)
    // The time would make every search a new one.
    return get<Branch[]>(url, { fullUrl: getFullURL(url, 'api/v2'), ...keep('branches', search()) })
  },
  getBranch: (branchId: Id) => get<Branch>(path`/branches/${branchId}`),
  getDeliveryAvailability: (point: Coordinates) =>
    get<DeliveryAvailability>(
      addLocationToUrl('/delivery_availability', point),
      keep('deliveryAvailability', 'deliveryAvailability', point.latitude, point.longitude),
    ),
  getAreaAlerts: (point: Coordinates) =>
    get<AreaAlert[]>(
      addLocationToUrl('/area_alerts', point),
      keep('deliveryAvailability', 'areaAlerts', point.latitude, point.longitude),
    ),
  getSavedLocation: ({ latitude, longitude }: Partial<Coordinates> = {}) =>
    get<SavedDeliveryLocation[]>(
      latitude === undefined || longitude === undefined
        ? '/delivery_locations'
        : addLocationToUrl('/delivery_locations', { latitude, longitude }),
    ),
  postSavedLocation: () => post<SavedDeliveryLocation>('/delivery_locations'),
  updateSavedLocation: (locationId: Id) => put<SavedDeliveryLocation>(path`/delivery_locations/${locationId}`),
  deleteSavedLocation: (locationId: Id) => remove<Done>(path`/delivery_locations/${locationId}`),

  // Ordering and payment.
  createBasket: post<ServerBasket>('/baskets'),
  getGroups: (groupId: Id) => get(path`/groups/${groupId}`),
  createPaymentSession: post<PaymentSession>('/payment/sessions'),
  createApplePaySession: post<PaymentSession>('/payment/sessions/apple_pay'),
  createStcPaySession: post<PaymentSession>('/payment/sessions/stc_pay'),
  getPaymentGateway({ country, location }: { country?: CountryCode; location?: Coordinates }) {
    const base = '/payment_gateway'
    const url = country ? addCountryToUrl(base, country) : location ? addLocationToUrl(base, location) : base
    return get<PaymentGatewayInfo>(url, {
      fullUrl: getFullURL(url, 'api/v2'),
      ...keep('paymentGateway', 'payment_gateway', country, location),
    })
  },
  listPaymentMethod: get<PaymentCard[]>('/payment_methods', keep('paymentMethods')),
  savePaymentMethod: post<PaymentCard>('/payment_methods'),
  deletePaymentMethod: (paymentMethodId: Id) => remove<Done>(path`/payment_methods/${paymentMethodId}`),
  check3dsEnrollment: post<{ id?: Id }>('/payment/3d_secure/check', {
    featureFlags: { 'TARVEN-Async-3D-Secure-Check': '1' },
  }),
  getCheck3dsStatusAsync: (checkId: Id) => get<ThreeDSecureStatus>(path`/three_d_secure_check_statuses/${checkId}`),
  /** Opened as a page, never sent by the app itself. */
  paymentStatus: (sessionId: string) => get<string>(path`/payment/status?id=${sessionId}`),
  order: post<PlacedOrder>('/orders', { featureFlags: { X_AsynchronousPayment: 'true' } }),
  groupOrder: post<PlacedOrder>('/group_orders'),
  /** With the address of the bank's page, where there is one. */
  createOrder: () =>
    post<PlacedOrder & { redirectLink?: string }>('/orders', { fullUrl: getFullURL('/orders', 'api/v2') }),
  /** Of the card-token service: `url` is the whole address. */
  createCheckoutTokens: post<{ token: string }>(`${settings.CHECKOUT_BASE_API_URL}/tokens`),

  // Orders.
  listOrders: (page: number) => get<PlacedOrder[]>(path`/orders?page=${page}`),
  getOrder: (orderId: Id) => get<OrderDetailsAnswer>(path`/orders/${orderId}`),
  /** Only an empty answer means that the order is cancelled. */
  deleteOrder: (orderId: Id) => remove<unknown>(path`/orders/${orderId}`),
  editOrder: (orderId: Id) => post<Done>(path`/orders/${orderId}/edit`),
  /** By the order's number, not its id. */
  getDriverStatus: (tarvenIdentifier: string) => get<DriverStatus>(path`/orders/${tarvenIdentifier}/driver_status`),
  updateOrderOnGeoFenceChange: (orderId: Id) => put<Done>(path`/orders/${orderId}/customer_location`, keepSession),
  customerArrival: (orderId: Id) => post<Done>(path`/orders/${orderId}/customer_arrival`, keepSession),
  orderRating: (orderId: Id) => post<{ id: number }>(path`/orders/${orderId}/reviews`, keepSession),
  postOrderFeedback: (orderId: Id, reviewId: Id) =>
    put<Done>(path`/orders/${orderId}/reviews/${reviewId}`, keepSession),
  orderFeedback: () => get<ReviewFeedbackOptions>('/review_feedback', keepSession),
  favorites: () => get<PlacedOrder[]>('/favorites', keep('favorites', 'favorites')),

  // Group carts.
  createCart: post<GroupCart>('/carts'),
  listCarts: get<GroupCart[]>('/carts'),
  getGroupOrder: (cartId: Id) => get<GroupCart>(path`/carts/${cartId}`),
  updateCart: (cartId: Id) => put<GroupCart>(path`/carts/${cartId}`),
  confirmGroupOrder: (cartId: Id) => post<GroupCart>(path`/carts/${cartId}/confirmation`),
  reopenGroupOrder: (cartId: Id) => remove<GroupCart>(path`/carts/${cartId}/confirmation`),
  exitGroupOrder: (cartId: Id) => post<Done>(path`/carts/${cartId}/cancellation`),
  /** By the code of the invitation. */
  joinGroupOrder: (nonSequentialId: string) => post<IndividualBasket>(path`/carts/${nonSequentialId}/baskets`),
  confirmGuestGroupOrder: (cartId: Id, basketId: Id) =>
    post<IndividualBasket>(path`/carts/${cartId}/baskets/${basketId}/confirmation`),
  reopenGuestGroupOrder: (cartId: Id, basketId: Id) =>
    remove<IndividualBasket>(path`/carts/${cartId}/baskets/${basketId}/confirmation`),
  /** The basket stays in the order. */
  safeExitGuestGroupOrder: (cartId: Id, basketId: Id) => post<Done>(path`/carts/${cartId}/baskets/${basketId}/release`),
  /** The basket goes, too. */
  hardExitGuestGroupOrder: (cartId: Id, basketId: Id) => remove<Done>(path`/carts/${cartId}/baskets/${basketId}`),
  createBasketItem: (cartId: Id, basketId: Id) => post<CartItem>(path`/carts/${cartId}/baskets/${basketId}/items`),
  updateBasketItem: ({ cartId, basketId, clientId }: Basket & { clientId: string }) =>
    put<CartItem>(path`/carts/${cartId}/baskets/${basketId}/items/${clientId}`),
  deleteBasketItem: ({ cartId, basketId, clientId }: Basket & { clientId: string }) =>
    remove<Done>(path`/carts/${cartId}/baskets/${basketId}/items/${clientId}`),

  // Cars.
  getAllCars: () => get<Car[]>('/cars', keepSession),
  saveNewCar: () => post<Car>('/cars', keepSession),
  editCar: (carId: Id) => put<Car>(path`/cars/${carId}`),
  deleteCar: (carId: Id) => remove<Done>(path`/cars/${carId}`),
  getCurbsideTeamMemberInfo: (orderId: Id) =>
    get<CurbsideTeamMember>(path`/curbside_user_info/${orderId}`, keepSession),
}
