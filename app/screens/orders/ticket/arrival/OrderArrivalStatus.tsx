import type { PlacedOrder } from '../../../../types/orders'
import type { getPickupArrivalFlowTicketOptions } from '../../../../utils/pickupTickets'
import { ArrivalContents } from './ArrivalContents'
import { ArrivalFlowPickupStatus } from './ArrivalFlowPickupStatus'
import type { getArrivalState } from './arrivalState'
import { CurbsidePickup } from './CurbsidePickup'
import { SosNumber, useCalledNumber } from './SosNumber'

export type ArrivalProps = {
  order: PlacedOrder
  isPastOrder: boolean
  ticket: ReturnType<typeof getPickupArrivalFlowTicketOptions>
  state: ReturnType<typeof getArrivalState>
}

export function OrderArrivalStatus(props: ArrivalProps) {
  const { order, state } = props
  const number = useCalledNumber(order)
  if (state.isInStoreCustomerArrived && number) return <SosNumber {...props} number={number} />
  if (state.arrivalContentsScreen) return <ArrivalContents {...props} />
  if (state.isCurbsideOrder) return <CurbsidePickup {...props} />
  return <ArrivalFlowPickupStatus {...props} />
}
