import { useCallback, useEffect, useMemo, useState } from 'react'
import { useSelector, useStore } from 'react-redux'
import { getHasBranchFailure } from '../../selectors/branches'
import { getCountry } from '../../selectors/countries'
import {
  calculateIfDeliverable,
  getCoordinatesForDefaultLocation,
  getDeliveryAvailabilityStatus,
  getDeliveryLocation,
  getMeasuredPosition,
} from '../../selectors/location'
import { handleSetDeliveryLocation } from '../../state/locationRequests'
import type { RootState } from '../../state/rootReducer'
import type { Coordinates } from '../../types/location'
import type { OrderFlow } from '../../types/orders'
import { isSameOnMap, toCoordinates } from '../../utils/location'
import { goesToAddress, isChosenOnMap } from '../../utils/orderChannels'
import { useFetchBranches } from './useFetchBranches'

type Props = {
  orderingFlow: OrderFlow
  gpsEnabled: boolean
  fetchLocationWithPermission: (force?: boolean) => void
  /** The middle of the map as the customer sees it. */
  selectedLocation: Coordinates | undefined
  isMoving: boolean
}

/** Where the map starts, and what is asked for when the channel or the phone's position changes. */
export function useMapCentre({
  orderingFlow,
  gpsEnabled,
  fetchLocationWithPermission,
  selectedLocation,
  isMoving,
}: Props) {
  const store = useStore<RootState>()
  const { latitude, longitude } = useSelector(getCoordinatesForDefaultLocation)
  const country = useSelector(getCountry)
  const measured = useSelector(getMeasuredPosition)
  const known = useSelector(getDeliveryLocation)
  const [start] = useState({ latitude, longitude })

  // The first position may come after the map: it counts until the customer has moved the map, or when it is sought.
  const [isAwaited, setIsAwaited] = useState(!measured)
  const [isSought, setIsSought] = useState(false)
  const [found, setFound] = useState<Coordinates>()
  if (isAwaited && measured) {
    const isUntouched = !isMoving && (!selectedLocation || isSameOnMap(selectedLocation, start))
    setIsAwaited(false)
    if (isSought || (isUntouched && !known)) setFound(measured)
  }
  const place = found ?? known ?? start
  const centre = useMemo(
    () => (isChosenOnMap(orderingFlow) ? { latitude, longitude } : toCoordinates(place)),
    [orderingFlow, latitude, longitude, place],
  )

  const fetchBranches = useFetchBranches(orderingFlow)
  useEffect(() => {
    if (!gpsEnabled) return
    if (isChosenOnMap(orderingFlow)) fetchBranches()
    else if (goesToAddress(orderingFlow) && !getDeliveryLocation(store.getState())) fetchLocationWithPermission(false)
    // eslint-disable-next-line react-hooks/exhaustive-deps -- another country has other branches
  }, [orderingFlow, gpsEnabled, latitude, longitude, country])

  /** Gives where the customer is. Without a position the map goes there as soon as there is one. */
  function locate() {
    fetchLocationWithPermission(true)
    if (!measured) setIsSought(true)
    return measured && toCoordinates(measured)
  }

  /** Asks again for what a failure has left open. */
  const retry = useCallback(() => {
    const state = store.getState()
    if (!goesToAddress(orderingFlow)) {
      if (getHasBranchFailure(state)) fetchBranches()
    } else if (selectedLocation && getDeliveryAvailabilityStatus(state) === null && !calculateIfDeliverable(state))
      store.dispatch(handleSetDeliveryLocation(selectedLocation))
  }, [fetchBranches, orderingFlow, selectedLocation, store])

  return { centre, locate, retry }
}
