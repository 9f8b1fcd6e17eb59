import type { Action } from '@reduxjs/toolkit'
import { PERSIST, REHYDRATE } from 'redux-persist'
import * as actions from './actions'
import type { RootState } from './rootReducer'

const REDACTED = 'REDACTED'

/** Their payloads hold cards, payment sessions, places, accounts, orders, number plates or the customer's own words. */
const personal = [
  actions.addPaymentMethod,
  actions.addPaymentMethodDone,
  actions.savePaymentMethod,
  actions.checkoutWithCard,
  actions.checkoutApplePay,
  actions.checkoutStcPay,
  actions.setPaymentSessionID,
  actions.setPaymentMerchantTransactionId,
  actions.set3dsData,
  // Whatever the bank's page says.
  actions.set3dsWebViewMessage,

  actions.doAddLocation,
  actions.restorePlace,
  actions.setDeliveryLocation,
  actions.setSavedLocation,
  actions.selectDeliveryArea,
  actions.handleSetDeliveryLocation,
  // The address in words, and the picture of its map.
  actions.setDeliveryAvailability,
  actions.selectedLocationUri,
  actions.confirmDeliveryLocation,
  actions.savedLocationAsync,
  actions.fetchDeliveryMenuByLocation,
  actions.doFetchHeroItems,
  actions.getAreaAlerts,
  // How far each branch is from the phone: three of them tell where it is.
  actions.doAddBranches,
  actions.doAddZolkThruBranches,
  actions.setGroupOrderDeliveryOptions,
  actions.initGroupOrderDeliveryOptions,
  // Its owner may be the customer.
  actions.groupOrderFollowed,

  actions.loginProcess,
  actions.doLoginUserDone,
  actions.registerProcess,
  actions.doRegisterUserDone,
  actions.forgotPasswordProcess,
  actions.updateUserProcess,
  actions.doUpdateUserDone,

  // An invitation names its host.
  actions.backupRouteParams,

  actions.doAddOrders,
  actions.doCreateOrderDone,
  actions.setDraftOrder,
  actions.doSetFavoriteOrders,
  actions.orderDriverStatusFetchSuccess,
  actions.doLoadOrderToBasket,
  actions.handleAddOrderFeedbackAsync,
  actions.setCurbsideTeamMemberInfo,
  actions.setAllCars,
  actions.setSelectedCar,
  actions.handleAddNewCar,
  actions.handleEditCar,
].map(({ type }) => type)

const hidden = new Set<string>([...personal, PERSIST, REHYDRATE])

/** The action as a crash report may show it. */
export function actionTransformer(action: Action) {
  if (hidden.has(action.type)) return { ...action, payload: REDACTED }
  if (actions.doFetchBranches.match(action)) return { ...action, query: REDACTED }
  // A route can be given a card or an address.
  if (actions.screenChanged.match(action)) return { ...action, payload: { ...action.payload, params: REDACTED } }
  return action
}

/** The state as a crash report may show it: a copy. */
export function stateTransformer(state: RootState) {
  try {
    const { authentication, locationState, branchState } = state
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
          birthdate: REDACTED,
          nationality: REDACTED,
          verification: { ...user?.verification, telephone: REDACTED },
        },
      },
      locationState: {
        ...locationState,
        location: {},
        savedLocation: {},
        deliveryLocation: {},
        deliveryAvailability: {},
        availabilityPoint: {},
        selectedLocationUri: REDACTED,
        confirmed: { ...locationState.confirmed, deliveryLocation: {}, savedLocation: {} },
      },
      branchState: { ...branchState, branches: [], zolkThruBranches: [] },
      accountState: {},
      navigationState: {},
      menuItems: {},
      productState: {},
      savedCarsState: {},
      checkout: {},
      orders: {},
      groupOrder: {},
    }
  } catch {
    // A report without the state is better than none.
    return {}
  }
}
