import { useSelector } from 'react-redux'
import {
  isNewDeliveryDesignEnabled,
  isNewInStoreDesignEnabled,
  isNewPickupDesignEnabled,
  isPickupCustomerArrivalFlowEnabled,
} from '../../../selectors/configuration'
import type { RootState } from '../../../state/rootReducer'
import { isOrderToBeRated } from '../../../utils/orders'
import { DeliveryOrderCard, NewDeliveryOrderCard, type OrderCardProps } from './deliveryCards'
import {
  ArrivalFlowCurrentPickupOrder,
  CurrentPickupOrder,
  NewCurrentPickupOrder,
  type PickupCardProps,
} from './pickupCards'
import { NewOrderRatingCard, OrderRatingCard } from './ratingCards'

type Props = OrderCardProps & { onQRCodePress: () => void }

/** An order whose channel has the older design. */
export function CurrentOrder({ onQRCodePress, ...card }: Props) {
  const { deliveryMethod, reviewSubmitted } = card.currentOrder
  if (isOrderToBeRated(card.currentOrder) && !reviewSubmitted) return <OrderRatingRouter {...card} />
  switch (deliveryMethod) {
    case 'pickup':
    case 'online_drive_thru':
    case 'in_store_order':
    case 'curbside':
      return <CurrentOrderPickupFlowRouter {...card} flow={deliveryMethod} onQRCodePress={onQRCodePress} />
    default:
      return <DeliveryOrderRouter {...card} />
  }
}

const hasNewDesign = (state: RootState) =>
  !!(isNewDeliveryDesignEnabled(state) || isNewPickupDesignEnabled(state) || isNewInStoreDesignEnabled(state))

function OrderRatingRouter(card: OrderCardProps) {
  const Card = useSelector(hasNewDesign) ? NewOrderRatingCard : OrderRatingCard
  return <Card {...card} />
}

function DeliveryOrderRouter(card: OrderCardProps) {
  const Card = useSelector(isNewDeliveryDesignEnabled) ? NewDeliveryOrderCard : DeliveryOrderCard
  return <Card {...card} />
}

function CurrentOrderPickupFlowRouter({ onQRCodePress, ...card }: PickupCardProps & Pick<Props, 'onQRCodePress'>) {
  const isNew = useSelector(isNewPickupDesignEnabled)
  const isArrivalTold = useSelector(isPickupCustomerArrivalFlowEnabled)
  const { flow, currentOrder } = card
  if (isNew && flow === 'pickup') return <NewCurrentPickupOrder {...card} />
  const isToldHere = flow === 'pickup' && isArrivalTold && currentOrder.branch?.supportsPickupCustomerArrivalFlow
  if (isToldHere || flow === 'in_store_order' || flow === 'curbside') return <ArrivalFlowCurrentPickupOrder {...card} />
  return <CurrentPickupOrder {...card} onQRCodePress={onQRCodePress} />
}
