import type { Action } from '@reduxjs/toolkit'
import { PERSIST, REHYDRATE } from 'redux-persist'
import { screenChanged } from './analytics'
import { doLoadOrderToBasket } from './basket'
import { doFetchBranches, selectDeliveryArea } from './branches'
import { handleAddNewCar, handleEditCar, setAllCars, setCurbsideTeamMemberInfo, setSelectedCar } from './cars'
import * as checkout from './checkout'
import { getAreaAlerts } from './configuration'
import { initGroupOrderDeliveryOptions, setGroupOrderDeliveryOptions } from './groupOrders'
import { doAddLocation, setDeliveryLocation, setSavedLocation } from './location'
import * as locationRequests from './locationRequests'
import { doFetchHeroItems } from './menus'
import * as orders from './orders'
import { addPaymentMethod, addPaymentMethodDone, savePaymentMethod } from './paymentMethods'
import type { RootState } from './rootReducer'
import * as session from './session'

const REDACTED = 'REDACTED'

/** Their payloads hold cards, payment sessions, places, accounts, orders or number plates. */
const personal = [
  addPaymentMethod,
  addPaymentMethodDone,
  savePaymentMethod,
  checkout.checkoutWithCard,
  checkout.checkoutApplePay,
  checkout.checkoutStcPay,
  checkout.hyperpayCheckoutStart,
  checkout.applepayCheckoutStart,
  checkout.stcPayCheckoutStart,
  checkout.setPaymentSessionID,
  checkout.setPaymentMerchantTransactionId,
  checkout.set3dsData,

  doAddLocation,
  setDeliveryLocation,
  setSavedLocation,
  selectDeliveryArea,
  locationRequests.handleSetDeliveryLocation,
  locationRequests.confirmDeliveryLocation,
  locationRequests.savedLocationAsync,
  locationRequests.fetchDeliveryMenuByLocation,
  doFetchHeroItems,
  getAreaAlerts,
  setGroupOrderDeliveryOptions,
  initGroupOrderDeliveryOptions,

  session.loginProcess,
  session.doLoginUserDone,
  session.registerProcess,
  session.doRegisterUserDone,
  session.forgotPasswordProcess,
  session.updateUserProcess,
  session.doUpdateUserDone,

  orders.doAddOrders,
  orders.doCreateOrderDone,
  orders.asyncOrder,
  orders.setDraftOrder,
  orders.doSetFavoriteOrders,
  orders.orderDriverStatusFetchSuccess,
  doLoadOrderToBasket,
  setCurbsideTeamMemberInfo,
  setAllCars,
  setSelectedCar,
  handleAddNewCar,
  handleEditCar,
].map(({ type }) => type)

const hidden = new Set<string>([...personal, PERSIST, REHYDRATE])

/** The action as a crash report may show it. */
export function redactAction(action: Action) {
  if (hidden.has(action.type)) return { ...action, payload: REDACTED }
  if (doFetchBranches.match(action)) return { ...action, query: REDACTED }
  // A route can be given a card or an address.
  if (screenChanged.match(action)) return { ...action, payload: { ...action.payload, params: REDACTED } }
  return action
}

/** The state as a crash report may show it: a copy. */
export function redactState(state: RootState) {
  try {
    const { authentication, locationState } = state
    const { authenticatedUserData: user } = authentication
    return {
      ...state,
      authentication: {
        ...authentication,
        registerUserToken: REDACTED,
        authenticatedUserData: {
          ...user,
          rememberToken: REDACTED,
          telephone: REDACTED,
          firstName: REDACTED,
          lastName: REDACTED,
          id: REDACTED,
          email: REDACTED,
          verification: { ...user?.verification, telephone: REDACTED },
        },
      },
      locationState: {
        ...locationState,
        location: {},
        savedLocation: {},
        deliveryLocation: {},
        confirmed: { ...locationState.confirmed, deliveryLocation: {}, savedLocation: {} },
      },
      accountState: {},
      menuItems: {},
      productState: {},
      savedCarsState: {},
      checkout: {},
      orders: {},
    }
  } catch {
    // A report without the state is better than none.
    return {}
  }
}
