import type { Store } from '@reduxjs/toolkit'
import { useEffect } from 'react'
import { useStore } from 'react-redux'
import { getDeliveryLocation } from '../../selectors/location'
import { getIfDeliveryFlow } from '../../selectors/orderFlow'
import { handleSetDeliveryLocation } from '../../state/locationRequests'
import type { RootState } from '../../state/rootReducer'
import { calculateDistance, toCoordinates } from '../../utils/location'

/** A map gives back its middle with a small error, in metres. */
export const MAP_TOLERANCE = 20

/** The next order takes the menu of the area that was asked about last, which may be one that was only looked at. */
export function restoreAvailability(store: Store<RootState>) {
  const state = store.getState()
  const point = getDeliveryLocation(state)
  if (!point || !getIfDeliveryFlow(state)) return
  const asked = state.locationState.availabilityPoint
  if (!asked || calculateDistance(asked, point) > MAP_TOLERANCE)
    store.dispatch(handleSetDeliveryLocation(toCoordinates(point)))
}

/** For the form that follows the map: it may be left without a confirmation, too. */
export function useRestoreAvailability() {
  const store = useStore<RootState>()
  useEffect(() => () => restoreAvailability(store), [store])
}
