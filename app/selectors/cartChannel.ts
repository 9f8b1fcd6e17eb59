import type { GroupDeliveryOptions } from '../types/groupOrders'
import type { Position } from '../types/location'
import { DEFAULT_LOCATION, toCoordinates } from '../utils/location'
import { createSelector } from './createSelector'
import { getDeliveryLocation, getMeasuredPosition } from './location'
import { getPickupRestaurant } from './orderFlow'

/** The server knows where the branch is: the coordinates are those of the phone. */
export const makePickupChannel = (branchId: number, position: Position | undefined): GroupDeliveryOptions => ({
  deliveryMethod: 'pickup',
  branchId,
  ...(position && toCoordinates(position)),
})

/** The channel of a new cart: the chosen branch, else the place of delivery, else a default one. */
export const getGroupDeliveryChannel = createSelector(
  [getPickupRestaurant, getMeasuredPosition, getDeliveryLocation],
  (branch, position, place): GroupDeliveryOptions =>
    branch
      ? makePickupChannel(branch.id, position)
      : { deliveryMethod: 'home_delivery', ...toCoordinates(place ?? DEFAULT_LOCATION) },
)
