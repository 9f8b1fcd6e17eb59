import { createAction, createReducer, isAnyOf } from '@reduxjs/toolkit'
import type { CurbsideTeamMember, DriverStatus, PlacedOrder } from '../types/orders'
import { keepLastPlace } from '../utils/driver'
import { setCurbsideTeamMemberInfo } from './cars'
import { setGroupOrderGuideModal } from './groupOrders'
import { invalidateSession, signOut } from './session'

// The list of orders.
/** True asks for the next page; anything else starts again from the first. */
export const doFetchOrders = createAction<boolean | undefined>('ORDERS_FETCH')
export const doAddOrders = createAction<PlacedOrder[]>('ORDERS_ADD')
export const incrementCurrentPage = createAction('INCREMENT_ORDER_CURRENT_PAGE')
export const resetCurrentPage = createAction('RESET_ORDER_CURRENT_PAGE')
export const updateOrderLoadedComplete = createAction('IS_ORDERS_LOAD_COMPLETE')
export const setIsLoadingMoreOrders = createAction<boolean>('SET_IS_LOADING_MORE_ORDERS')

// Placing and cancelling an order.
export const doCreateOrderStart = createAction('ORDER_CREATE_START')
/** Ends every attempt; without an order it failed. */
export const doCreateOrderDone = createAction<PlacedOrder | undefined>('ORDER_CREATE_DONE')
export const setDraftOrder = createAction<PlacedOrder | undefined>('SET_DRAFT_ORDER')
export const doCancelOrder = createAction<number>('ORDER_CANCEL')
/** Given an order that is being cancelled for its dishes to go back into the basket. */
export const orderEditStarted = createAction<number>('ORDER_EDIT_STARTED')
export const orderEditEnded = createAction<number>('ORDER_EDIT_ENDED')
export const orderCancelDone = createAction<number>('ORDER_CANCEL_DONE')

// The driver of a delivery, by the order's number, not its id.
export const orderDriverStatusFetch = createAction<string>('ORDER_DRIVER_STATUS_FETCH')
export const orderDriverStatusFetchSuccess = createAction(
  'ORDER_DRIVER_STATUS_FETCH_SUCCESS',
  (tarvenOrderId: string, driverStatus: DriverStatus) => ({ payload: { tarvenOrderId, driverStatus } }),
)
export const orderDriverStatusFetchError = createAction<string | string[] | undefined>(
  'ORDER_DRIVER_STATUS_FETCH_ERROR',
)

// Favourite orders.
export const markFavorite = createAction(
  'MARK_FAVORITE',
  (orderId: number, favorite: boolean, screenName: 'home' | 'history') => ({
    payload: { orderId, favorite, screenName },
  }),
)
export const updateOrderFavoriteState = createAction(
  'UPDATE_ORDER_FAVORITE_STATE',
  (orderId: number, favorite: boolean) => ({ payload: { orderId, orderProps: { favorite } } }),
)
export const setOrderFavoriteName = createAction(
  'SET_ORDER_FAVORITE_NAME',
  (orderId: number, favoriteName: string | null = null) => ({ payload: { orderId, orderProps: { favoriteName } } }),
)
export const fetchFavoriteOrders = createAction('FAVORITES_ORDERS_FETCH')
export const doSetFavoriteOrders = createAction<PlacedOrder[]>('FAVORITES_ORDERS_SET')

// Arriving at the branch, and what is told only once.
export const createCustomerArrivalAsync = createAction('CREATE_CUSTOMER_ARRIVAL_ASYNC', (orderId: number) => ({
  payload: { orderId },
}))
export const customerArrivalLoadingStart = createAction('IS_CUSTOMER_ARRIVAL_LOADING_START')
export const customerArrivalLoadingComplete = createAction('IS_CUSTOMER_ARRIVAL_LOADING_COMPLETE')
export const addOrderToFeedbackOrdersList = createAction<number>('ADD_ORDER_TO_FEEDBACK_ORDERS_LIST')
export const setPickupSelfCheckIn = createAction<boolean>('SET_PICKUP_SELF_CHECK_IN')
export const setEptOptimizationTracked = createAction<number>('SET_EPT_OPTIMIZATION_TRACKED')

type Orders = {
  /** As the server last told them: at the start, on return, with each message, and when the page of an order closes. */
  all: PlacedOrder[]
  /** The page to ask for next. */
  currentPage: number
  isOrdersLoadComplete: boolean
  /** "PROCESSING" while an order is being placed. */
  ordersLoading: 'PROCESSING' | 'COMPLETED'
  /** One record for each order number, latest first. */
  driverStatus: (DriverStatus & { tarvenOrderId: string })[]
  driverStatusLoading: boolean
  /** The orders rated in this run of the app. */
  ordersWithFeedbackProvided: Record<number, true>
  loadingCustomerArrival: boolean
  favorites: PlacedOrder[]
  /** Placed ahead of a payment on another page, until that payment ends. */
  draftOrder?: PlacedOrder
  curbsideTeamMemberInfo?: CurbsideTeamMember
  showGroupOrderGuide?: boolean
}

const initial: Orders = {
  all: [],
  currentPage: 1,
  isOrdersLoadComplete: false,
  ordersLoading: 'COMPLETED',
  driverStatus: [],
  driverStatusLoading: false,
  ordersWithFeedbackProvided: {},
  loadingCustomerArrival: false,
  favorites: [],
}

export const orders = createReducer(initial, builder => {
  builder
    .addCase(doAddOrders, (state, { payload: page = [] }) => {
      const ids = new Set(page.map(({ id }) => id))
      state.all = [...page, ...state.all.filter(({ id }) => !ids.has(id))]
    })
    .addCase(incrementCurrentPage, state => {
      state.currentPage += 1
    })
    .addCase(resetCurrentPage, state => {
      state.currentPage = 1
    })
    .addCase(updateOrderLoadedComplete, state => {
      state.isOrdersLoadComplete = true
    })
    .addCase(doCreateOrderStart, state => {
      state.ordersLoading = 'PROCESSING'
    })
    .addCase(doCreateOrderDone, (state, { payload }) => {
      state.ordersLoading = 'COMPLETED'
      if (payload) state.all.unshift(payload)
    })
    .addCase(setDraftOrder, (state, { payload }) => {
      state.draftOrder = payload
    })
    .addCase(orderDriverStatusFetch, state => {
      state.driverStatusLoading = true
    })
    .addCase(orderDriverStatusFetchSuccess, (state, { payload }) => {
      state.driverStatusLoading = false
      if (!payload) return
      const { tarvenOrderId, driverStatus } = payload
      const before = state.driverStatus.find(status => status.tarvenOrderId === tarvenOrderId)
      const others = state.driverStatus.filter(status => status !== before)
      state.driverStatus = [{ ...keepLastPlace(driverStatus, before), tarvenOrderId }, ...others]
    })
    .addCase(orderDriverStatusFetchError, state => {
      state.driverStatusLoading = false
    })
    .addCase(doSetFavoriteOrders, (state, { payload }) => {
      state.favorites = payload ?? []
    })
    .addCase(addOrderToFeedbackOrdersList, (state, { payload }) => {
      state.ordersWithFeedbackProvided[payload] = true
    })
    .addCase(customerArrivalLoadingStart, state => {
      state.loadingCustomerArrival = true
    })
    .addCase(customerArrivalLoadingComplete, state => {
      state.loadingCustomerArrival = false
    })
    .addCase(setCurbsideTeamMemberInfo, (state, { payload }) => {
      state.curbsideTeamMemberInfo = payload
    })
    .addCase(setGroupOrderGuideModal, (state, { payload }) => {
      state.showGroupOrderGuide = payload
    })
    .addCase(signOut, () => initial)
    .addCase(invalidateSession, state => {
      // The orders wait for their customer, but the payment that ran is over.
      state.ordersLoading = 'COMPLETED'
      state.draftOrder = undefined
    })
    .addMatcher(isAnyOf(updateOrderFavoriteState, setOrderFavoriteName), (state, { payload }) => {
      const { all, favorites } = state
      const isChanged = ({ id }: PlacedOrder) => id === payload?.orderId
      for (const order of [...all, ...favorites]) if (isChanged(order)) Object.assign(order, payload.orderProps)
      // An older favourite needn't be among the loaded orders.
      const marked = all.find(isChanged)
      if (marked && !favorites.some(isChanged)) favorites.unshift(marked)
      state.favorites = favorites.filter(({ favorite }) => favorite)
    })
})

/** The pickup ticket explains its self check-in once for each installation. */
export const pickupOrderCheckedIn = createReducer({ isPickupOrderSelfCheckedIn: false }, builder => {
  builder.addCase(setPickupSelfCheckIn, (state, { payload }) => {
    state.isPickupOrderSelfCheckedIn = payload ?? false
  })
})

/** The order whose kitchen estimate was last compared with the truth. */
export const eptOptimizationTracked = createReducer({ eptTrackedOrderId: -1 }, builder => {
  builder.addCase(setEptOptimizationTracked, (state, { payload }) => {
    state.eptTrackedOrderId = payload ?? -1
  })
})

/** Saved: the app may be closed before the answer, and the customer would have neither the order nor its dishes. */
export const editedOrders = createReducer<number[]>([], builder => {
  builder
    .addCase(orderEditStarted, (orders, { payload }) => [...orders, payload])
    .addCase(orderEditEnded, (orders, { payload }) => orders.filter(id => id !== payload))
    .addCase(signOut, () => [])
})
