import type { StackScreenProps } from '@react-navigation/stack'
import type { RootRoutes } from '../../../types/routes'
import { DeliveryOrder } from './DeliveryOrder'
import { OrderPage } from './OrderPage'
import { PickupOrder } from './PickupOrder'
import { closeTicket } from './TicketFrame'

/** Follows one order from its payment to the customer's hands. */
export const Order = ({ navigation, route }: StackScreenProps<RootRoutes, 'Order'>) => (
  <OrderPage
    id={route.params.id}
    navigation={navigation}
    onClose={closeTicket}
    renderTicket={(order, flow) => (flow ? <PickupOrder order={order} flow={flow} /> : <DeliveryOrder order={order} />)}
  />
)
