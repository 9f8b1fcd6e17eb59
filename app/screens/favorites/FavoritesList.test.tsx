import type { UnknownAction } from '@reduxjs/toolkit'
import { fireEvent, render, screen, userEvent } from '@testing-library/react-native'
import { dialogs } from '../../platform/dialogs'
import { saveError } from '../../state/errors'
import { deleteFavoriteListsAsync, doLoadFavoriteListToBasket, setFavoriteLists } from '../../state/favorites'
import { setCountry } from '../../state/location'
import { createSurroundings } from '../../testing/surroundings'
import { FavoritesList } from './FavoritesList'

const lunch = { id: 1, name: 'Lunch', favoriteListProducts: [{ id: 5, productId: 101, quantity: 1 }] }
const empty = { id: 2, name: 'Later', favoriteListProducts: [] }

function open(before: UnknownAction) {
  const surroundings = createSurroundings('en', before)
  render(<FavoritesList />, { wrapper: surroundings.wrapper })
  return surroundings
}

test('a list goes into the basket once, however fast it is tapped; an empty one does not', async () => {
  const { actions } = open(setFavoriteLists([lunch, empty]))
  const add = screen.getByRole('button', { name: 'Add to Basket, Lunch' })
  // At once: a busy machine takes its time between two presses of a finger.
  fireEvent.press(add)
  fireEvent.press(add)
  await userEvent.press(screen.getByRole('button', { name: 'Add to Basket, Later' }))
  expect(actions.filter(doLoadFavoriteListToBasket.match)).toEqual([doLoadFavoriteListToBasket(lunch)])
  await userEvent.press(screen.getAllByText('Delete', { includeHiddenElements: true })[1]!)
  expect(actions).toContainEqual(deleteFavoriteListsAsync(2))
})

test('who has no lists reads so, but not when they were only lost', () => {
  open(setCountry('AE'))
  expect(screen.getByText(/haven’t added any lists/)).toBeVisible()
  expect(screen.queryByText('Combos')).toBeNull()
  screen.unmount()

  open(saveError({ errors: ['No answer'] }))
  expect(dialogs.getCurrent()).toMatchObject({ title: 'Favorite list error', message: 'No answer' })
  expect(screen.getByRole('button', { name: 'Retry' })).toBeVisible()
  expect(screen.queryByText(/haven’t added any lists/)).toBeNull()
})
