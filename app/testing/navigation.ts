import { CommonActions, StackRouter } from '@react-navigation/native'
import { navigationRef } from '../platform/navigation'
import type { RootRoutes, RouteName } from '../types/routes'

const routes: Record<RouteName, true> = {
  Home: true,
  Location: true,
  BasketPreview: true,
  GroupOrderBasketPreview: true,
  PickupLocationList: true,
  Payment: true,
  PayWithCard: true,
  Profile: true,
  GenericWebView: true,
  Item: true,
  Order: true,
  QRCodeDetails: true,
  OrderHistory: true,
  OrderDetails: true,
  OrderHistoryDetails: true,
  Cards: true,
  AddCard: true,
  Account: true,
  AccountDeletion: true,
  ThreeDSecure: true,
  CountryPicker: true,
  Auth: true,
  AllergensGuide: true,
  PostRating: true,
  SavedLocationForm: true,
  ViewSavedLocation: true,
  QrCodeScanner: true,
  ScannerPermissions: true,
  GroupOrderLockedScreen: true,
  CurbsideGuideScreen: true,
  GroupOrderDetails: true,
  SavedCars: true,
  FavoritesList: true,
  FavoriteListDetails: true,
  ExpandedMap: true,
}

export const routeNames = Object.keys(routes) as RouteName[]

const options = { routeNames, routeParamList: {}, routeGetIdList: {} }

/**
 * A stack of all routes without their screens, in which workflows move as in the app. It shows "Home". Gives the way to
 * see the open routes, the shown one last.
 */
export function openNavigation() {
  const router = StackRouter({ initialRouteName: 'Home' })
  let state = router.getInitialState(options)
  function dispatch(action: Parameters<typeof router.getStateForAction>[1]) {
    const next = router.getStateForAction(state, action, options)
    if (next) state = router.getRehydratedState(next, options)
  }
  const container = {
    isReady: () => true,
    getRootState: () => state,
    canGoBack: () => state.index > 0,
    goBack: () => dispatch(CommonActions.goBack()),
    dispatch,
  }
  Object.assign(navigationRef, { current: container })
  return () =>
    state.routes.map(({ name, params }) => ({ name: name as RouteName, params: params as RootRoutes[RouteName] }))
}
