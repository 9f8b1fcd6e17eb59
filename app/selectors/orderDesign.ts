import type { RootState } from '../state/rootReducer'
import type { PlacedOrder } from '../types/orders'
import { findChannelOfOrder } from '../utils/orderChannels'
import { isPickupCustomerArrivalFlowEnabled, isSwitchedOn } from './configuration'

/** Whether the order opens in "OrderDetails", else in "Order". */
export function isShownInNewDesign(state: RootState, order: Pick<PlacedOrder, 'deliveryMethod'>) {
  const flag = findChannelOfOrder(order)?.newDesign
  return !!flag && isSwitchedOn(state, flag)
}

/** Whether the customer says "I have arrived". The drive-through and older branches ask for a code. */
export function hasArrivalTicket(state: RootState, order: Pick<PlacedOrder, 'deliveryMethod' | 'branch'>) {
  const ticket = findChannelOfOrder(order)?.ticket
  if (ticket !== 'arrivalWhereKnown') return ticket === 'arrival'
  return !!isPickupCustomerArrivalFlowEnabled(state) && !!order.branch?.supportsPickupCustomerArrivalFlow
}
