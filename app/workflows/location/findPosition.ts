import type { Action } from '@reduxjs/toolkit'
import { call, delay, put, race, select, take } from 'typed-redux-saga'
import { device } from '../../platform/device'
import { PositionError, position } from '../../platform/position'
import { getDeliveryLocation, getIsLocationAccessEnabled, getMeasuredPosition } from '../../selectors/location'
import { getIfDeliveryFlow } from '../../selectors/orderFlow'
import { doAddLocation, fetchGpsLocationEnd, fetchGpsLocationStart, setPermission } from '../../state/location'
import { fetchDeliveryMenuByLocation, handleSetDeliveryLocation } from '../../state/locationRequests'
import { doFetchHeroItems } from '../../state/menus'
import type { Position } from '../../types/location'
import { toCoordinates } from '../../utils/location'
import { alertPreciseLocation } from './preciseLocation'
import { handleShowCountryPicker } from './servedCountry'

const REQUEST = { highAccuracy: true, timeout: 15_000, maximumAge: 10_000 }

/** Metres. Beyond, the customer has allowed only a rough position. */
const ROUGH = 100

function* handleCoords({ latitude, longitude, accuracy = 0 }: Position) {
  const phone = { latitude, longitude }
  const isDelivery = yield* select(getIfDeliveryFlow)
  // The order goes to the chosen point, wherever the phone is.
  const chosen = isDelivery ? yield* select(getDeliveryLocation) : null
  const target = toCoordinates(chosen ?? phone)

  yield* put(doAddLocation({ ...phone, accuracy }))
  yield* put(fetchDeliveryMenuByLocation(target))
  yield* put(doFetchHeroItems(true, phone))
  if (isDelivery) yield* put(handleSetDeliveryLocation(target))
  if (device.platform === 'ios' && accuracy > ROUGH) void alertPreciseLocation()
}

/** Gives the reason when the phone doesn't say where it is. */
function* askPhone() {
  if (!(yield* call(position.requestPermission))) return 'denied'
  yield* put(setPermission(true))
  yield* put(fetchGpsLocationStart())
  try {
    yield* handleCoords(yield* call(position.getCurrent, REQUEST))
    return undefined
  } catch (error) {
    if (error instanceof PositionError) return error.reason
    throw error
  } finally {
    yield* put(fetchGpsLocationEnd())
  }
}

/** On Android the customer can switch the position service on without leaving the app. */
function* switchOnPosition() {
  return device.platform === 'android' && !device.hasHms && (yield* call(position.switchOn))
}

export function* startLocationProcess() {
  let refusal = yield* askPhone()
  if (refusal === 'unavailable' && (yield* switchOnPosition())) refusal = yield* askPhone()
  if (!refusal || (refusal === 'unavailable' && device.platform === 'ios')) return
  yield* put(setPermission(false))
  yield* handleShowCountryPicker()
}

/**
 * Where the customer is, for what can't be decided without. Right after a start the phone may not have said so yet: it has
 * so many milliseconds left. `ask` is for a phone that nobody has asked.
 */
export function* locateCustomer(patience: number, ask?: () => void) {
  if (!(yield* select(getIsLocationAccessEnabled))) return undefined
  const known = yield* select(getMeasuredPosition)
  if (known) return known
  ask?.()
  const { found } = yield* race({
    found: take(doAddLocation),
    refused: take((action: Action) => setPermission.match(action) && !action.payload),
    late: delay(patience),
  })
  return found?.payload
}
