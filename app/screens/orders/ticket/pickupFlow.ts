import type { OrderFlow, PlacedOrder } from '../../../types/orders'

const flows: OrderFlow[] = ['pickup', 'online_drive_thru', 'in_store_order', 'curbside']

/** How the customer comes for the order; nothing for one that is brought to the door. */
export const getPickupFlow = ({ deliveryMethod }: Pick<PlacedOrder, 'deliveryMethod'>) =>
  flows.find(flow => flow === deliveryMethod)
