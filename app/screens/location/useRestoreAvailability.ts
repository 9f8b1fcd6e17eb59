import { useCallback } from 'react'
import { useStore } from 'react-redux'
import { getDeliveryLocation } from '../../selectors/location'
import { getIfDeliveryFlow } from '../../selectors/orderFlow'
import { handleSetDeliveryLocation } from '../../state/locationRequests'
import type { RootState } from '../../state/rootReducer'
import { isSamePlace, toCoordinates } from '../../utils/location'

/**
 * For who leaves the map, or the form that followed it, without a confirmation: the next order takes the menu of the
 * area that was asked about last, which may be one that was only looked at.
 */
export function useRestoreAvailability() {
  const store = useStore<RootState>()
  return useCallback(() => {
    const point = getDeliveryLocation(store.getState())
    if (!point || !getIfDeliveryFlow(store.getState())) return
    if (!isSamePlace(store.getState().locationState.availabilityPoint, point))
      store.dispatch(handleSetDeliveryLocation(toCoordinates(point)))
  }, [store])
}
