import { useSelector } from 'react-redux'
import { getCurrentOrders } from '../../../selectors/orders'
import type { OrderDetailsAnswer } from '../../../types/orders'

/**
 * What the home screen knows of an order, until the server tells more: the PIN is needed at the counter, also with a poor
 * connection. Only of current orders: without its history a finished one would look as if it were still to be collected.
 */
export function useListedOrder(id: number): OrderDetailsAnswer | undefined {
  const order = useSelector(getCurrentOrders).find(listed => listed.id === id)
  return order && { order, statusHistory: [] }
}
