import { renderHook } from '@testing-library/react-native'
import { doAddBranches } from '../../../state/branches'
import { setMarkerRestaurant, setOrderFlow, setPickupAvailability } from '../../../state/location'
import { makeOrder } from '../../../testing/orders'
import { atOlaya } from '../../../testing/places'
import { createSurroundings } from '../../../testing/surroundings'
import { useMapPlaces } from './useMapPlaces'

const { branch } = makeOrder()
const branches = [1, 2, 3].map(id => ({ ...branch, id }))

test.each([
  ['a card of a branch marks its pin', 1, 2, [1, 3]],
  ['behind the last card all pins stay, and none is marked', 3, undefined, [1, 2, 3]],
])('%s', (_, index, marked, others) => {
  const { wrapper } = createSurroundings(
    'en',
    setOrderFlow('pickup'),
    doAddBranches(branches),
    setPickupAvailability(true),
    setMarkerRestaurant(index),
  )
  const props = {
    orderingFlow: 'pickup' as const,
    customerLocation: atOlaya,
    savedLocations: [],
    userShouldSeeSavedLocations: false,
  }
  const { result } = renderHook(() => useMapPlaces(props), { wrapper })
  expect(result.current.marked?.id).toBe(marked)
  expect(result.current.others.map(({ place }) => place.id)).toEqual(others)
})
