import { doAddLocation, setCountry } from '../../state/location'
import {
  checkOrderFlowAsync,
  confirmBasketChange,
  confirmDeliveryLocation,
  confirmRestaurant,
  fetchDeliveryMenuByLocation,
  handleCurbsideOrderFlow,
  handleInStoreOrderFlow,
  handleSetDeliveryLocation,
  rejectBasketChange,
  savedLocationAsync,
  selectAnotherRestaurant,
} from '../../state/locationRequests'
import { appStateChange, getGeoLocationPermissions, invalidateSession, signOut } from '../../state/session'
import { handleForegroundEvent } from '../foreground'
import { until, untilSessionEnds, untilSignOut, watchLatest } from '../watch'
import { handleCheckOrderFlowAsync, handleConfirmBasketChange, handleRejectBasketChange } from './basketChange'
import { handleLocation, handleSelectAnotherRestaurant } from './confirmChannel'
import { handleSavedLocationAsync } from './confirmDelivery'
import { handleConfirmRestaurant } from './confirmRestaurant'
import { findDeliveryAvailability, handleDeliveryMenuByLocation } from './deliveryArea'
import { startLocationProcess } from './findPosition'
import { handleCurbsideOrderFlowAsync, handleInStoreOrderFlowAsync } from './scannedCodes'
import {
  handleSetDeliveryAvailabilityForCurrentLocation,
  handleShowCountryPicker,
  setCountryFromLocation,
} from './servedCountry'

/** While the menu of a new place loads, the customer may go back to the old one. */
const untilRejected = until(signOut, invalidateSession, rejectBasketChange)

/** Where the phone is, and from where or to where the customer orders. */
export function* locationWorkflow() {
  yield* watchLatest(getGeoLocationPermissions, startLocationProcess)
  yield* watchLatest(handleSetDeliveryLocation, untilSignOut(findDeliveryAvailability))
  yield* watchLatest(confirmDeliveryLocation, untilSessionEnds(handleLocation))
  yield* watchLatest(confirmRestaurant, untilRejected(handleConfirmRestaurant))
  yield* watchLatest(selectAnotherRestaurant, handleSelectAnotherRestaurant)
  yield* watchLatest(doAddLocation, setCountryFromLocation)
  yield* watchLatest(appStateChange, handleForegroundEvent(handleShowCountryPicker))
  // After the country: it decides with the one that was known before.
  yield* watchLatest([setCountry, doAddLocation], handleSetDeliveryAvailabilityForCurrentLocation)
  yield* watchLatest(savedLocationAsync, untilSessionEnds(handleSavedLocationAsync))
  yield* watchLatest(confirmBasketChange, untilRejected(handleConfirmBasketChange))
  yield* watchLatest(rejectBasketChange, handleRejectBasketChange)
  yield* watchLatest(checkOrderFlowAsync, handleCheckOrderFlowAsync)
  yield* watchLatest(handleInStoreOrderFlow, untilSessionEnds(handleInStoreOrderFlowAsync))
  yield* watchLatest(handleCurbsideOrderFlow, untilSessionEnds(handleCurbsideOrderFlowAsync))
  yield* watchLatest(fetchDeliveryMenuByLocation, untilSignOut(handleDeliveryMenuByLocation))
}
