import { act, render, screen } from '@testing-library/react-native'
import { setFavoriteLists, setFavoriteListsAsync } from '../../state/favorites'
import { AppScreens } from '../../testing/AppScreens'
import { createSurroundings } from '../../testing/surroundings'
import type { FavoriteProductList } from '../../types/favorites'
import { FavoriteListDetails } from './FavoriteListDetails'

test('a list that comes without its products is asked for once, not with every answer', () => {
  const answer = JSON.parse('[{ "id": 2, "name": "Later" }]') as FavoriteProductList[]
  const { store, actions, wrapper } = createSurroundings('en', setFavoriteLists(answer))
  const first = { name: 'FavoriteListDetails', params: { favoriteListId: 2 } } as const
  render(<AppScreens screens={{ FavoriteListDetails }} first={first} />, { wrapper })
  expect(screen.getByText('Later')).toBeVisible()
  act(() => void store.dispatch(setFavoriteLists(answer)))
  expect(actions.filter(setFavoriteListsAsync.match)).toHaveLength(1)
})
