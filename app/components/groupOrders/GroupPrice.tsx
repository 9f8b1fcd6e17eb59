import { LinePrice } from '../basket/LinePrice'

/** Group orders are to be had in this country alone. One that was placed is read elsewhere, too. */
export const GROUP_ORDER_COUNTRY = 'SA'

/** What a dish or a member of a group order costs, without currency. */
export const GroupPrice = ({ amount }: { amount: number }) => (
  <LinePrice amount={amount} countryCode={GROUP_ORDER_COUNTRY} />
)
