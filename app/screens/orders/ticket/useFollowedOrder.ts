import { useSelector } from 'react-redux'
import { hasReadFailed, useFetchOrderQuery, useOrderWithDriverStatus } from '../../../api/orders'
import { usePollDriverStatus } from '../../../hooks/usePollDriverStatus'
import { getMapViewUpdateFrequency } from '../../../selectors/configuration'
import { ordersByIdSelector } from '../../../selectors/orders'
import { isDriverOnTheWay } from '../../../utils/orders'

/** An order as it is now, and its driver, who is asked for while the screen is in sight. */
export function useFollowedOrder(id: number, isShown: boolean) {
  const query = useFetchOrderQuery(id, undefined, isShown)
  const { data, isFetching, refetch } = query
  const isError = hasReadFailed(query)
  const listed = useSelector(ordersByIdSelector)[id]
  // At a counter with a poor connection, what the list knows of the order is better than no PIN.
  const known = data?.order ?? listed
  const order = useOrderWithDriverStatus(known)
  const isOnItsWay = !!order && isDriverOnTheWay(order)
  usePollDriverStatus(order?.tarvenIdentifier, useSelector(getMapViewUpdateFrequency), isShown && isOnItsWay)
  return { order, isError, isPending: query.isPending && !isError, isFetching, refetch }
}
