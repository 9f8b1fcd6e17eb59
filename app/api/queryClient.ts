import { QueryClient } from '@tanstack/react-query'
import { NoAnswer } from './http'

/**
 * What fails is tried once more, in a moment. Not after a whole minute without an answer: the customer has waited
 * enough.
 */
export const secondTry = {
  retry: (failures: number, failure: Error) => failures < 1 && !(failure instanceof NoAnswer),
  retryDelay: 2000,
}

/** Answers of the server for the whole app. They stay as long as it runs; how long one counts as fresh is said per query. */
export const queryClient = new QueryClient({
  defaultOptions: {
    // Held back while the phone counts as offline, a request would hang instead of failing.
    queries: { staleTime: 0, gcTime: Infinity, networkMode: 'always', refetchOnReconnect: true, ...secondTry },
    mutations: { networkMode: 'always' },
  },
})

/** The first part of each key; the parameters of the query follow it. */
export const QUERY_KEYS = {
  FETCH_SAVED_LOCATIONS: 'fetchSavedLocations',
  FETCH_BRANCH: 'fetchBranch',
  JOIN_GROUP: 'joinGroup',
  FETCH_ALL_CARTS: 'fetchAllCarts',
  GET_CART: 'getCart',
  GET_CART_WITH_TIMEOUT: 'getCartWithTimeout',
  LIST_ALL_CARDS: 'listAllCards',
  FETCH_SMS_VERIFICATION: 'fetchSmsVerifications',
  FETCH_ORDERS: 'fetchOrders',
  FETCH_ORDER: 'fetchOrder',
  FETCH_PRODUCT: 'fetchProduct',
  DRIVER_STATUS: 'driverStatus',
  CREATE_CART: 'createCart',
} as const

/**
 * After a change: what screens show of it loads again. A first answer that is still on its way may be older than the
 * change; the cache alone would wait for it and keep it.
 */
export async function readAnew(...queryKey: unknown[]) {
  await queryClient.cancelQueries({ queryKey })
  await queryClient.invalidateQueries({ queryKey })
}

/**
 * The same for what workflows read. True when a read was on its way: ask again at once, and the new answer also reaches
 * those who wait for the older one.
 */
export function dropOlderRead(...queryKey: unknown[]) {
  const isReading = queryClient.isFetching({ queryKey }) > 0
  void queryClient.cancelQueries({ queryKey }, { silent: true })
  void queryClient.invalidateQueries({ queryKey })
  return isReading
}

/** Takes what was deleted out of all lists at once: screens would offer it until a slow server has sent the next one. */
export const dropEntry = (list: string, id: number) =>
  queryClient.setQueriesData<{ id: number }[]>({ queryKey: [list] }, entries =>
    entries?.filter(entry => entry.id !== id),
  )

/**
 * The kitchen, a driver or another phone may have changed the orders: those on screen load again at once, the history when
 * it is opened. The store's list has an action of its own.
 */
export function refreshOrderCache() {
  void queryClient.invalidateQueries({ queryKey: [QUERY_KEYS.FETCH_ORDERS], refetchType: 'none' })
  return readAnew(QUERY_KEYS.FETCH_ORDER)
}

/** After a change of this order. */
export const refreshOrder = (orderId: number) => readAnew(QUERY_KEYS.FETCH_ORDER, orderId)

/** They are kept without their country, and those still on their way may be for the wrong one. */
export function forgetMenus() {
  queryClient.removeQueries({ queryKey: ['products'] })
  queryClient.removeQueries({ queryKey: ['menuItems'] })
}

/** As their keys begin: the menus and products of the country, of a branch, and of the area of an address. */
const MENUS = /^(products$|menuItems|branches$|delivery_areas$)/

/** The server refuses what a kept menu offers. Until new ones come, the old ones stay in sight. */
export const outdateMenus = () =>
  queryClient.invalidateQueries({ predicate: ({ queryKey }) => MENUS.test(String(queryKey[0])) })
