import { GROUP_ORDER_COUNTRY } from '../../utils/groupOrders'
import { LinePrice } from '../basket/LinePrice'

/** What a dish or a member of a group order costs, without currency. */
export const GroupPrice = ({ amount }: { amount: number }) => (
  <LinePrice amount={amount} countryCode={GROUP_ORDER_COUNTRY} />
)
