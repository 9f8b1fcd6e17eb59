import { useSelector } from 'react-redux'
import { useFetchLatestCartComplete } from '../api/activeCart'
import { getUserId } from '../selectors/session'

/** Whether somebody else hosts the running group order: then the host alone chooses how it is ordered. */
export function useIsGuestOnGroUpOrder() {
  const userId = useSelector(getUserId)
  const cart = useFetchLatestCartComplete()
  return cart !== undefined && cart.ownerId !== userId
}
