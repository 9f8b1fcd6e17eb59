import { put, select } from 'typed-redux-saga'
import { navigate, pop } from '../../platform/navigation'
import { getIfLocationAccurate } from '../../selectors/location'
import {
  getBranchOfChannel,
  getBranchOfMenu,
  getOrderChannel,
  hasBranchesNearby,
  isOrderedToCar,
} from '../../selectors/orderFlow'
import { getAllCars } from '../../state/cars'
import { confirmRestaurant, type confirmDeliveryLocation } from '../../state/locationRequests'
import type { RootState } from '../../state/rootReducer'
import { handleConfirmDeliveryLocation } from './confirmDelivery'

/** Confirms the place of the channel in use, whichever that is, and goes on from there. */
export function* handleLocation({ payload }: ReturnType<typeof confirmDeliveryLocation>) {
  const { place, toCar } = yield* select(getOrderChannel)
  if (place === 'address') {
    yield* handleConfirmDeliveryLocation({ ...payload, showBasketPreview: 'navigateToBasketPreview' })
    return
  }

  const selected = yield* select(getBranchOfMenu)
  if (!selected) {
    if (place === 'map') navigate('Location', { replaceTo: payload.replaceTo })
    return
  }
  if (toCar === 'always') yield* put(getAllCars())
  // The selected branch may be one that the customer has only looked at.
  const branch = (yield* select(getBranchOfChannel)) ?? selected
  const isToCar = yield* select(isOrderedToCar)
  yield* put(confirmRestaurant(branch, isToCar ? 'SavedCars' : payload.replaceTo))
}

/** Whether the map can show branches near the customer; it always shows delivery points. */
const canChooseOnMap = (state: RootState) =>
  getOrderChannel(state).place !== 'map' || (getIfLocationAccurate(state) && hasBranchesNearby(state))

export function* handleSelectAnotherRestaurant() {
  pop()
  navigate((yield* select(canChooseOnMap)) ? 'Location' : 'PickupLocationList', { replaceTo: 'Payment' })
}
