import { useRef } from 'react'
import { View } from 'react-native'
import { useSelector } from 'react-redux'
import { useTranslateText } from '../../../contexts/locale'
import { isPickupCustomerArrivalFlowEnabled } from '../../../selectors/configuration'
import type { OrderFlow, PlacedOrder } from '../../../types/orders'
import { isOrderCancelled, isOrderRefunded } from '../../../utils/orders'
import { getPickupStatusText } from '../../../utils/pickupStatusTexts'
import { getPickupTicketOptions } from '../../../utils/pickupTickets'
import type { PullUpPanelControls } from '../PullUpPanel'
import { ArrivalFlowPickupTicket } from './arrival/ArrivalFlowPickupTicket'
import { CancelledTicket } from './CancelledTicket'
import { CompletedOrderTicket } from './CompletedOrderTicket'
import { OrderDetail } from './OrderDetail'
import { PickupTicket, type PickupTicketProps } from './PickupTicket'
import { useTrackEptOptimization } from './useTrackEptOptimization'

/** An order that the customer comes for, and its receipt. */
export function PickupOrder({ order, flow }: { order: PlacedOrder; flow: OrderFlow }) {
  const instructions = useRef<PullUpPanelControls>(null)
  return (
    <View style={{ flex: 1 }}>
      <PickupRouter order={order} flow={flow} showInstructions={() => instructions.current?.show()} />
      <OrderDetail order={order} instructions={instructions} />
    </View>
  )
}

const hasBeenPickedUp = ({ pickup, curbside }: PlacedOrder) =>
  pickup?.status === 'completed' || curbside?.status === 'delivered'

function PickupRouter(ticket: PickupTicketProps) {
  const { t, locale } = useTranslateText()
  const { order, flow } = ticket
  if (hasBeenPickedUp(order)) return <CompletedOrderTicket order={order} />

  const hasFailed = order.status === 'Failed'
  const { showWhiteCard } = getPickupTicketOptions(order, false, t, locale, flow)
  if (isOrderCancelled(order)) return <CancelledTicket order={order} />
  if (hasFailed || isOrderRefunded(order) || showWhiteCard) {
    // Where the branch has said nothing, the order as a whole does: never the time of a pickup that won't be.
    const title = getPickupStatusText(order, t).description || (hasFailed ? t('orderScreen.pickupStatus.failed') : '')
    return <CancelledTicket order={order} title={title} />
  }
  return <PickupFlowRouter {...ticket} />
}

/** At most branches the customer says "I have arrived"; the drive-through and older branches have the classic ticket. */
export function PickupFlowRouter(ticket: PickupTicketProps) {
  const { order, flow } = ticket
  useTrackEptOptimization(order)
  const isArrivalFlowOn =
    useSelector(isPickupCustomerArrivalFlowEnabled) && order.branch?.supportsPickupCustomerArrivalFlow
  const hasArrivalFlow = flow === 'pickup' ? isArrivalFlowOn : flow !== 'online_drive_thru'
  return hasArrivalFlow ? <ArrivalFlowPickupTicket {...ticket} /> : <PickupTicket {...ticket} />
}
