/*
 * Runs useMapPlaces against a real store and checks which branch is marked and which others are
 * drawn as the card or the selection changes. openMap prepares the pickup state and hands back
 * both the store, to dispatch to, and the hook's live result.
 */
import { act, renderHook } from '@testing-library/react-native'
import { doAddBranches } from '../../../state/branches'
import {
  selectPickupRestaurant,
  setMarkerRestaurant,
  setOrderFlow,
  setPickupAvailability,
} from '../../../state/location'
import { makeOrder } from '../../../testing/orders'
import { atOlaya } from '../../../testing/places'
import { createSurroundings } from '../../../testing/surroundings'
import { useMapPlaces } from './useMapPlaces'

const { branch } = makeOrder()
const branches = [1, 2, 3].map(id => ({ ...branch, id }))

/**
 * The index counts cards from 0: 1 is the branch with id 2, and 3 lies behind the last of the
 * three.
 */
function openMap(index: number) {
  const { store, wrapper } = createSurroundings(
    'en',
    setOrderFlow('pickup'),
    doAddBranches(branches),
    setPickupAvailability(true),
    setMarkerRestaurant(index),
  )
  // Made once, outside the rendered callback. A new savedLocations array at each render would
  // rebuild the entries, and the last test's toBe would fail.
  const props = {
    orderingFlow: 'pickup' as const,
    customerLocation: atOlaya,
    savedLocations: [],
    userShouldSeeSavedLocations: false,
  }
  return { store, map: renderHook(() => useMapPlaces(props), { wrapper }).result }
}

test.each([
  ['a card of a branch marks its pin', 1, 2, [1, 3]],
  ['behind the last card all pins stay, and none is marked', 3, undefined, [1, 2, 3]],
])('%s', (_, index, marked, others) => {
  const { map } = openMap(index)
  expect(map.current.marked?.id).toBe(marked)
  expect(map.current.others.map(({ place }) => place.id)).toEqual(others)
})

test('the map shows the branch of the open card, not the one that the customer had turned to', () => {
  const { store, map } = openMap(2)
  // The card at index 2 belongs to id 3, yet the selected id 1 wins and is the only branch drawn.
  act(() => void store.dispatch(selectPickupRestaurant(branches[0])))
  expect(map.current.marked?.id).toBe(1)
  expect(map.current.others).toEqual([])
})

test('a swipe to the next card leaves the pins of all other branches as they are', () => {
  const { store, map } = openMap(0)
  const [, third] = map.current.others
  act(() => void store.dispatch(setMarkerRestaurant(1)))
  expect(map.current.others.map(({ place }) => place.id)).toEqual([1, 3])
  // The same object, not an equal one: the memoised markers skip drawing only if their entries are
  // kept.
  expect(map.current.others[1]).toBe(third)
})
