/** For how many seconds an answer of the server counts as fresh. */
export const STALE_TIME = {
  products: 300,
  menuItems: 300,
  heroItems: 1800,
  countries: 600,
  config: 600,
  branches: 60,
  branchMenu: 120,
  branchProducts: 120,
  deliveryAvailability: 60,
  paymentGateway: 60,
  paymentMethods: 30,
  featureFlags: 60,
  appVersions: 1800,
  suggestedItems: 300,
  favorites: 300,
  favoriteLists: 300,
  orders: 300,
} as const

/** For how many milliseconds a result that depends on the clock may be used again: the weekday, what is on sale now. */
export const CACHE_BURST_INTERVAL = 60_000
