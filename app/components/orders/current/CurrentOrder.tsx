import { useSelector } from 'react-redux'
import {
  isNewDeliveryDesignEnabled,
  isNewInStoreDesignEnabled,
  isNewPickupDesignEnabled,
} from '../../../selectors/configuration'
import { hasArrivalTicket } from '../../../selectors/orderDesign'
import type { RootState } from '../../../state/rootReducer'
import { getPickupFlow } from '../../../utils/orderChannels'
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
  if (isOrderToBeRated(card.currentOrder) && !card.currentOrder.reviewSubmitted) return <OrderRatingRouter {...card} />
  const flow = getPickupFlow(card.currentOrder)
  if (!flow) return <DeliveryOrderRouter {...card} />
  return <CurrentOrderPickupFlowRouter {...card} flow={flow} onQRCodePress={onQRCodePress} />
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
  const { flow, currentOrder } = card
  const isArrivalTold = useSelector((state: RootState) => hasArrivalTicket(state, currentOrder))
  if (isNew && flow === 'pickup') return <NewCurrentPickupOrder {...card} />
  if (isArrivalTold) return <ArrivalFlowCurrentPickupOrder {...card} />
  return <CurrentPickupOrder {...card} onQRCodePress={onQRCodePress} />
}
