import { act, render, screen } from '@testing-library/react-native'
import { doSetProducts } from '../../state/catalogue'
import { setFavoriteLists, setFavoriteListsAsync } from '../../state/favorites'
import { AppScreens } from '../../testing/AppScreens'
import { makeProduct } from '../../testing/catalogue'
import { createSurroundings } from '../../testing/surroundings'
import type { FavoriteProductList } from '../../types/favorites'
import { FavoriteListDetails } from './FavoriteListDetails'

test('a list from another country, of which the menu has nothing, does not go into the basket', () => {
  const rows = [{ id: 21, productId: 101, quantity: 1 }]
  const list = { id: 2, name: 'Lunch', favoriteListProducts: rows }
  const { store, wrapper } = createSurroundings(
    'en',
    setFavoriteLists([list]),
    doSetProducts([makeProduct({ id: 2101 })]),
  )
  const first = { name: 'FavoriteListDetails', params: { favoriteListId: 2 } } as const
  render(<AppScreens screens={{ FavoriteListDetails }} first={first} />, { wrapper })
  const button = screen.getByRole('button', { name: 'Add to Basket' })
  expect(button).toBeDisabled()
  act(() => void store.dispatch(doSetProducts([makeProduct({ id: 101 })])))
  expect(button).toBeEnabled()
})

test('a list that comes without its products is asked for once, not with every answer', () => {
  const answer = JSON.parse('[{ "id": 2, "name": "Later" }]') as FavoriteProductList[]
  const { store, actions, wrapper } = createSurroundings('en', setFavoriteLists(answer))
  const first = { name: 'FavoriteListDetails', params: { favoriteListId: 2 } } as const
  render(<AppScreens screens={{ FavoriteListDetails }} first={first} />, { wrapper })
  expect(screen.getByText('Later')).toBeVisible()
  act(() => void store.dispatch(setFavoriteLists(answer)))
  expect(actions.filter(setFavoriteListsAsync.match)).toHaveLength(1)
})
