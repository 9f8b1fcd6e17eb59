import type { RootState } from '../state/rootReducer'
import type { ChosenBranch } from '../types/branches'
import type { DeliveryLocation } from '../types/location'
import { getDeliveryLocation } from './location'
import { getBranchOfChannel, getIfDeliveryFlow } from './orderFlow'

/** The branch that an order is fetched from, or the point that it is brought to. Neither while nobody has said. */
type OrderPlace = { branch?: ChosenBranch; point?: DeliveryLocation }

/** Where does this order go? */
export const getOrderPlace = (state: RootState): OrderPlace =>
  getIfDeliveryFlow(state) ? { point: getDeliveryLocation(state) ?? undefined } : { branch: getBranchOfChannel(state) }
