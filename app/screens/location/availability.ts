import { useIsFocused } from '@react-navigation/native'
import type { Store } from '@reduxjs/toolkit'
import { useEffect, useLayoutEffect } from 'react'
import { useSelector, useStore } from 'react-redux'
import { getAvailabilityPoint, getDeliveryLocation } from '../../selectors/location'
import { getIfDeliveryFlow } from '../../selectors/orderFlow'
import { handleSetDeliveryLocation } from '../../state/locationRequests'
import type { RootState } from '../../state/rootReducer'
import type { Coordinates } from '../../types/location'
import { isSameOnMap, toCoordinates } from '../../utils/location'

// The next order takes the menu of the area that was asked about last, and buttons judge by that answer.

function askUnlessAsked(store: Store<RootState>, point: Coordinates) {
  const asked = getAvailabilityPoint(store.getState())
  if (!asked || !isSameOnMap(asked, point)) store.dispatch(handleSetDeliveryLocation(toCoordinates(point)))
}

/** Asks about each point that is shown. */
export function useAvailabilityOf(shown: Coordinates | undefined) {
  const store = useStore<RootState>()
  const isFocused = useIsFocused()
  const asked = useSelector(getAvailabilityPoint)
  // At once: for a moment a button would go by the answer about the point before.
  useLayoutEffect(() => {
    if (isFocused && shown) store.dispatch(handleSetDeliveryLocation(shown))
    // eslint-disable-next-line react-hooks/exhaustive-deps -- the effect below sees to the rest
  }, [shown])
  // The phone's position, found late, and maps above this screen ask about points of their own.
  useEffect(() => {
    if (isFocused && shown) askUnlessAsked(store, shown)
    // eslint-disable-next-line react-hooks/exhaustive-deps -- the effect above sees to another point
  }, [asked, isFocused])
}

/** For a map that is left without a confirmation: what was only looked at must not be ordered to. */
export function restoreAvailability(store: Store<RootState>) {
  const point = getDeliveryLocation(store.getState())
  if (point && getIfDeliveryFlow(store.getState())) askUnlessAsked(store, point)
}

/** For the form that follows the map: it may be left without a confirmation, too. */
export function useRestoreAvailability() {
  const store = useStore<RootState>()
  useEffect(() => () => restoreAvailability(store), [store])
}
