import type { TextKey } from '../i18n/translate'
import { branchOfChannel } from '../state/location'
import type { RootState } from '../state/rootReducer'
import type { Car } from '../types/cars'
import type { OrderFlow } from '../types/orders'
import { getPickupAddress } from '../utils/branches'
import { STC_PAY_PAYMENT_OPTION, ZOLK_THRU_OPTION, checkIfFeatureAvailableForCountry } from '../utils/countries'
import { ORDER_DELIVERY_METHOD, OrderFlowChange } from '../utils/orderChannels'
import { isOrderFlowLikePickup } from '../utils/orders'
import { getSelectedCar } from './cars'
import { getDeliveryAreaMenu, isPickupFromDriveThruEnabled } from './configuration'
import { getCountry } from './countries'
import { createSelector } from './createSelector'

const getState = (state: RootState) => state.locationState

// The channel that is being chosen, and the one that was last confirmed.

export const getOrderFlow = (state: RootState) => getState(state).orderFlow
export const getIfDeliveryFlow = (state: RootState) => getOrderFlow(state) === 'delivery'
export const getIfPickupFlow = (state: RootState) => getOrderFlow(state) === 'pickup'
export const getIfZolkThruFlow = (state: RootState) => getOrderFlow(state) === 'online_drive_thru'
export const getIfInStoreOrderFlow = (state: RootState) => getOrderFlow(state) === 'in_store_order'
export const getIfCurbsideOrderFlow = (state: RootState) => getOrderFlow(state) === 'curbside'
/** Whether a pickup order is brought to the car. */
export const getIsCurbsideOn = (state: RootState) => getState(state).isCurbsideOn
export const getConfirmedOrderFlow = (state: RootState) => getState(state).confirmed.orderFlow

/** The channel as the server names it. */
export function getDeliveryMethod(state: RootState) {
  const flow = getOrderFlow(state)
  if (flow === 'pickup' && getIsCurbsideOn(state)) return ORDER_DELIVERY_METHOD.curbsideOrder
  return flow === 'delivery' ? ORDER_DELIVERY_METHOD.delivery : flow
}

export function getOrderFlowChange(state: RootState) {
  const isPickup = isOrderFlowLikePickup(getOrderFlow(state))
  if (isOrderFlowLikePickup(getConfirmedOrderFlow(state)))
    return isPickup ? OrderFlowChange.PICKUP_TO_PICKUP : OrderFlowChange.PICKUP_TO_DELIVERY
  return isPickup ? OrderFlowChange.DELIVERY_TO_PICKUP : OrderFlowChange.DELIVERY_TO_DELIVERY
}

// Branches: picked on a list or map, then confirmed for a channel.

export const getSelectedRestaurant = (state: RootState) => getState(state).selectedRestaurant
export const getPickupRestaurant = (state: RootState) => getState(state).pickupRestaurant
export const getZolkThruRestaurant = (state: RootState) => getState(state).zolkThruRestaurant
export const getInStoreOrderRestaurant = (state: RootState) => getState(state).inStoreOrderRestaurant
export const getCurbsideRestaurant = (state: RootState) => getState(state).curbsideRestaurant
/** The branch that the channel orders from; none for a delivery. */
export function getBranchOfChannel(state: RootState) {
  const flow = getOrderFlow(state)
  return flow === 'delivery' ? undefined : getState(state)[branchOfChannel[flow]]
}
/** The branch of the last confirmed channel, whichever of the four it was. */
export const getConfirmedBranch = (state: RootState) => getState(state).confirmed.pickupRestaurant
/** The branch of the highlighted card; the first where none is. */
export const getMarkerRestaurant = (state: RootState) => getState(state).markerRestaurant ?? 0
/** Whether such branches were found near the point. */
export const calculateIfPickupAvailable = (state: RootState) => getState(state).isPickupAvailable
export const calculateIfZolkThruAvailable = (state: RootState) => getState(state).isZolkThruAvailable

/** The branch whose menu the basket is compared with after a change. */
export function getSelectedRestaurantForBasketPreview(state: RootState) {
  const flow = getOrderFlow(state)
  if (flow === 'in_store_order') return getInStoreOrderRestaurant(state)
  return flow === 'curbside' ? getCurbsideRestaurant(state) : getSelectedRestaurant(state)
}

/** The branch whose menu the home screen shows; none for a delivery. */
export function getBranchOfMenu(state: RootState) {
  const flow = getOrderFlow(state)
  if (flow === 'delivery') return undefined
  return flow === 'in_store_order' ? getInStoreOrderRestaurant(state) : getSelectedRestaurant(state)
}

/** Whether the channel sells from a menu of its own, not from the general one. */
export const isMenusPerBranchSupported = (state: RootState) =>
  getIfDeliveryFlow(state) ? !!getDeliveryAreaMenu(state) : !!getBranchOfMenu(state)?.hasCustomMenu

// What the country offers.

export const getShouldDisableZolkThruPickup = (state: RootState) =>
  !isPickupFromDriveThruEnabled(state) || !checkIfFeatureAvailableForCountry(ZOLK_THRU_OPTION, getCountry(state))

export const getShouldHideStcpayOption = (state: RootState) =>
  !checkIfFeatureAvailableForCountry(STC_PAY_PAYMENT_OPTION, getCountry(state))

type OrderChoice = { title: TextKey; content?: string; carInfo?: Car }

const choiceTitles: Record<OrderFlow, TextKey> = {
  pickup: 'locationScreen.restaurant',
  online_drive_thru: 'locationScreen.zolkThruPickup',
  in_store_order: 'locationScreen.restaurant',
  curbside: 'locationScreen.curbsidePickup',
  delivery: 'locationScreen.deliveryTo',
}

/** The header of the order choice: what kind of order it is, and where. */
export const getOrderOptions = createSelector(
  [getOrderFlow, getBranchOfChannel, getSelectedCar],
  (flow, branch, carInfo): OrderChoice => {
    const title = choiceTitles[flow]
    if (flow === 'delivery') return { title, content: '' }
    if (flow === 'curbside') return { title, content: branch?.addressDescription ?? '', carInfo }
    return { title, content: branch && getPickupAddress(branch) }
  },
)
