import { useSelector } from 'react-redux'
import { isShowSosNumberEnabled } from '../../../../selectors/configuration'
import type { PlacedOrder } from '../../../../types/orders'
import { getShowSosNumberOptions } from '../../../../utils/orders'
import type { getPickupArrivalFlowTicketOptions } from '../../../../utils/pickupTickets'
import { ArrivalContents } from './ArrivalContents'
import { ArrivalFlowPickupStatus } from './ArrivalFlowPickupStatus'
import type { getArrivalState } from './arrivalState'
import { CurbsidePickup } from './CurbsidePickup'
import { SosNumber } from './SosNumber'

export type ArrivalProps = {
  order: PlacedOrder
  isPastOrder: boolean
  ticket: ReturnType<typeof getPickupArrivalFlowTicketOptions>
  state: ReturnType<typeof getArrivalState>
}

/** Longer ones are numbers of invoices, which nobody calls out. */
const SOS_NUMBER_LENGTH = 3

export function OrderArrivalStatus(props: ArrivalProps) {
  const { order, state } = props
  const isNumberCalled =
    useSelector(isShowSosNumberEnabled) && getShowSosNumberOptions(order).isSosNumberSupportedByBranch
  if (state.isInStoreCustomerArrived && isNumberCalled && order.invoiceNumber?.length === SOS_NUMBER_LENGTH)
    return <SosNumber {...props} />
  if (state.arrivalContentsScreen) return <ArrivalContents {...props} />
  if (state.isCurbsideOrder) return <CurbsidePickup {...props} />
  return <ArrivalFlowPickupStatus {...props} />
}
