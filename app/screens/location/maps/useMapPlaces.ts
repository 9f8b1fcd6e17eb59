import { useCallback, useDeferredValue, useMemo } from 'react'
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

export type MapPlaces = {
  others: { place: MapPlace; index: number }[]
  /** The one that the card in the middle speaks of. */
  marked?: MapPlace
  /** What the map turns to when another one is marked. */
  centre?: Coordinates
  mark: (index: number) => void
}

const noPlaces: MapPlaces['others'] = []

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
  const index = useSelector(getMarkerRestaurant)
  // After a "no" to another branch it is the confirmed one, wherever the customer had turned to.
  const markedBranch = selected ?? branches[index]
  const markedPlace = savedLocations[useSelector(getMarkerSavedLocation)]

  // To those that are far the map turns only once the customer has chosen one.
  const areBranches = isChosenOnMap(orderingFlow) && branches.length > 0 && (areNear || !!selected)
  const areSaved = goesToAddress(orderingFlow) && userShouldSeeSavedLocations && !!markedPlace

  // Of hundreds of marks only those that change are drawn anew when the customer turns to another card.
  const places = useMemo(() => {
    const drawn = selected ? [selected] : branches
    if (areBranches) return drawn.map((branch, index) => ({ place: toMapPlace(branch, branch.isOpen), index }))
    return areSaved ? savedLocations.map((place, index) => ({ place: toMapPlace(place, true), index })) : []
  }, [areBranches, areSaved, branches, savedLocations, selected])
  const mark = useCallback(
    (index: number) => void dispatch(areBranches ? setMarkerRestaurant(index) : setMarkerSavedLocation(index)),
    [areBranches, dispatch],
  )

  // Behind the last card the way to all branches marks none of them.
  const marked = useMemo(() => {
    if (areBranches) return markedBranch && toMapPlace(markedBranch, markedBranch.isOpen)
    return areSaved ? toMapPlace(markedPlace, true) : undefined
  }, [areBranches, areSaved, markedBranch, markedPlace])
  const others = useMemo(() => places.filter(({ place }) => place.id !== marked?.id), [places, marked])
  // The map, its middle and its cards come first.
  const drawnOthers = useDeferredValue(others, noPlaces)
  // The customer stays in sight where that can be.
  const centre = marked && areBranches && areNear ? middle(customerLocation, marked) : marked
  return { others: drawnOthers, marked, centre, mark }
}
