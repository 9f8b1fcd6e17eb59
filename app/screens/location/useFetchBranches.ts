import { useCallback } from 'react'
import { useStore } from 'react-redux'
import { getProductIdsFromLineItems } from '../../selectors/basket'
import { getCoordinatesForDefaultLocation } from '../../selectors/location'
import { doFetchBranches } from '../../state/branches'
import type { RootState } from '../../state/rootReducer'
import type { OrderFlow } from '../../types/orders'

/** Gives the way to ask for the channel's branches near the customer, and what of the basket each of them sells. */
export function useFetchBranches(branchType: OrderFlow, alsoFar?: true) {
  const store = useStore<RootState>()
  return useCallback(() => {
    const state = store.getState()
    const { latitude, longitude } = getCoordinatesForDefaultLocation(state)
    const products = getProductIdsFromLineItems(state)
    store.dispatch(doFetchBranches({ latitude, longitude, products, showAll: true, alsoFar, branchType }))
  }, [alsoFar, branchType, store])
}
