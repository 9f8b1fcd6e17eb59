import type { RootState } from '../state/rootReducer'
import type { ChosenBranch } from '../types/branches'
import type { DeliveryLocation } from '../types/location'
import { isSameOnMap } from '../utils/location'
import { getAvailabilityPoint, getConfirmedDeliveryLocation, getDeliveryLocation } from './location'
import { getBranchMenuLoading } from './menus'
import {
  getBranchOfChannel,
  getBranchOfMenu,
  getConfirmedBranch,
  getConfirmedOrderFlow,
  getIfDeliveryFlow,
  getOrderFlow,
} from './orderFlow'

/** The branch that an order is fetched from, or the point that it is brought to. Neither while nobody has said. */
type OrderPlace = { branch?: ChosenBranch; point?: DeliveryLocation }

/** Where does this order go? */
export const getOrderPlace = (state: RootState): OrderPlace =>
  getIfDeliveryFlow(state) ? { point: getDeliveryLocation(state) ?? undefined } : { branch: getBranchOfChannel(state) }

/** Whether another menu is loaded than the order was confirmed with. While one loads, a confirmation is still at work. */
export function isOtherMenuLoaded(state: RootState) {
  const { menuItems } = state
  const list = getIfDeliveryFlow(state) ? 'deliveryAreaProducts' : 'branchProducts'
  return !getBranchMenuLoading(state) && menuItems[list] !== menuItems.confirmed[list]
}

/** Whether the menu that counts now is that of the confirmed place, not of one that is only looked at. */
export function isMenuOfConfirmedPlace(state: RootState) {
  if (getConfirmedOrderFlow(state) !== getOrderFlow(state)) return false
  if (!getIfDeliveryFlow(state)) return getBranchOfMenu(state)?.id === getConfirmedBranch(state)?.id
  const [asked, point] = [getAvailabilityPoint(state), getConfirmedDeliveryLocation(state)]
  return !!asked && !!point && isSameOnMap(asked, point)
}
