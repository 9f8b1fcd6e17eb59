import { put, select } from 'typed-redux-saga'
import { navigate, pop } from '../../platform/navigation'
import { getIfLocationAccurate } from '../../selectors/location'
import {
  calculateIfPickupAvailable,
  calculateIfZolkThruAvailable,
  getBranchOfChannel,
  getIsCurbsideOn,
  getOrderFlow,
  getSelectedRestaurant,
} from '../../selectors/orderFlow'
import { getAllCars } from '../../state/cars'
import { confirmRestaurant, type confirmDeliveryLocation } from '../../state/locationRequests'
import type { RootState } from '../../state/rootReducer'
import { handleConfirmDeliveryLocation } from './confirmDelivery'

/** Confirms the place of the channel in use, whichever that is, and goes on from there. */
export function* handleLocation({ payload }: ReturnType<typeof confirmDeliveryLocation>) {
  const channel = yield* select(getOrderFlow)
  if (channel === 'delivery') {
    yield* handleConfirmDeliveryLocation({ ...payload, showBasketPreview: 'navigateToBasketPreview' })
    return
  }

  const isPicked = channel === 'pickup' || channel === 'online_drive_thru'
  const confirmed = yield* select(getBranchOfChannel)
  const selected = isPicked ? yield* select(getSelectedRestaurant) : confirmed
  if (!selected) {
    if (isPicked) navigate('Location', { replaceTo: payload.replaceTo })
    return
  }
  if (channel === 'curbside') yield* put(getAllCars())
  const isBroughtToCar = channel === 'curbside' || (isPicked && (yield* select(getIsCurbsideOn)))
  // The selected branch may be one that the customer has only looked at.
  yield* put(confirmRestaurant(confirmed ?? selected, isBroughtToCar ? 'SavedCars' : payload.replaceTo))
}

/** Whether the map can show branches near the customer; it always shows delivery points. */
function canChooseOnMap(state: RootState) {
  const channel = getOrderFlow(state)
  if (channel === 'pickup') return getIfLocationAccurate(state) && calculateIfPickupAvailable(state)
  if (channel === 'online_drive_thru') return getIfLocationAccurate(state) && calculateIfZolkThruAvailable(state)
  return true
}

export function* handleSelectAnotherRestaurant() {
  pop()
  navigate((yield* select(canChooseOnMap)) ? 'Location' : 'PickupLocationList', { replaceTo: 'Payment' })
}
