import { useSelector } from 'react-redux'
import { useIsGroupOrderActive } from '../api/activeCart'
import type { RootState } from '../state/rootReducer'

/**
 * For reads that also look at the shared cart, such as prices with their discounts: the start and the end of a group
 * order ask them again. A selector that stays the same isn't asked while the store is the same, hence the new one here.
 */
export function useCartRead<Answer>(read: (state: RootState) => Answer) {
  useIsGroupOrderActive()
  return useSelector((state: RootState) => read(state))
}
