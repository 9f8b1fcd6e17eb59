import { useMemo } from 'react'
import { useDispatch, useSelector } from 'react-redux'
import { getSelectedBranchNow, getShownBranches } from '../../../selectors/branches'
import { getMarkerSavedLocation } from '../../../selectors/location'
import { hasBranchesNearby, getMarkerRestaurant } from '../../../selectors/orderFlow'
import { setMarkerRestaurant, setMarkerSavedLocation } from '../../../state/location'
import type { Coordinates } from '../../../types/location'
import { toCoordinates } from '../../../utils/location'
import { goesToAddress, isChosenOnMap } from '../../../utils/orderChannels'
import type { LocationMapProps } from './LocationMap.types'

export type MapPlace = Coordinates & { id: number; name: string; isAvailable: boolean }

type MapPlaces = {
  others: { place: MapPlace; index: number }[]
  /** The one that the card in the middle speaks of. */
  marked?: MapPlace
  /** What the map turns to when another one is marked. */
  centre?: Coordinates
  mark: (index: number) => void
}

const toMapPlace = <Place extends Coordinates & { id: number; name: string }>(place: Place, isAvailable: boolean) => ({
  ...toCoordinates(place),
  id: place.id,
  name: place.name,
  isAvailable,
})

const middle = (one: Coordinates, other: Coordinates) => ({
  latitude: (one.latitude + other.latitude) / 2,
  longitude: (one.longitude + other.longitude) / 2,
})

type Props = Pick<
  LocationMapProps,
  'orderingFlow' | 'customerLocation' | 'savedLocations' | 'userShouldSeeSavedLocations'
>

/** The branches or the saved places on the map. They share their places in the list with the cards below. */
export function useMapPlaces({
  orderingFlow,
  customerLocation,
  savedLocations,
  userShouldSeeSavedLocations,
}: Props): MapPlaces {
  const dispatch = useDispatch()
  const branches = useSelector(getShownBranches)
  const selected = useSelector(getSelectedBranchNow)
  const areNear = useSelector(hasBranchesNearby)
  const markedBranch = branches[useSelector(getMarkerRestaurant)]
  const markedPlace = savedLocations[useSelector(getMarkerSavedLocation)]

  return useMemo(() => {
    const without = (places: MapPlace[], marked: MapPlace | undefined) =>
      places.map((place, index) => ({ place, index })).filter(({ place }) => place.id !== marked?.id)

    // To those that are far the map turns only once the customer has chosen one.
    if (isChosenOnMap(orderingFlow) && branches.length > 0 && (areNear || selected)) {
      const marked = markedBranch && toMapPlace(markedBranch, markedBranch.isOpen)
      const drawn = (selected ? [selected] : branches).map(branch => toMapPlace(branch, branch.isOpen))
      return {
        // Behind the last card the way to all branches marks none of them.
        others: without(drawn, marked),
        marked,
        // The customer stays in sight where that can be.
        centre: marked && (areNear ? middle(customerLocation, marked) : marked),
        mark: index => void dispatch(setMarkerRestaurant(index)),
      }
    }
    if (goesToAddress(orderingFlow) && userShouldSeeSavedLocations) {
      const marked = markedPlace && toMapPlace(markedPlace, true)
      const drawn = savedLocations.map(place => toMapPlace(place, true))
      return {
        others: marked ? without(drawn, marked) : [],
        marked,
        centre: marked,
        mark: index => void dispatch(setMarkerSavedLocation(index)),
      }
    }
    return { others: [], mark: () => undefined }
  }, [
    areNear,
    branches,
    customerLocation,
    dispatch,
    markedBranch,
    markedPlace,
    orderingFlow,
    savedLocations,
    selected,
    userShouldSeeSavedLocations,
  ])
}
