import { alertTotalMaxout } from '../../api/groupOrderAlerts'
import { lineItemsTotal } from '../../selectors/basket'
import { isTooMuchForOrder } from '../../selectors/configuration'
import type { RootState } from '../../state/rootReducer'
import type { Product } from '../../types/catalogue'
import type { GroupCart } from '../../types/groupOrders'
import { getCartTotal } from '../../utils/groupOrders'

/** Whether so many more of a dish may go into the customer's basket, or into their group's cart. If not, says so. */
export function mayAdd(state: RootState, { price }: Pick<Product, 'price'>, more: number, cart?: GroupCart) {
  const total = cart ? getCartTotal(cart) : lineItemsTotal(state).priceTotal
  // Options and add-ons don't count, and to order less is never refused.
  if (more <= 0 || !isTooMuchForOrder(state, total + price * more)) return true
  alertTotalMaxout()
  return false
}
