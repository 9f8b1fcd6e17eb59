import type { FavoriteProductList } from '../types/favorites'
import {
  decrementQuantity,
  deleteFavoriteList,
  deleteFavoriteListItem,
  favorites,
  filterAndCopyListsByFavoriteProduct,
  incrementQuantity,
  initialiseCurrentListProducts,
  refreshCurrentListProducts,
  setFavoriteLists,
  updateFavoriteItem,
  updateFavoriteList,
} from './favorites'
import { signOut } from './session'

const lists = [
  {
    id: 1,
    name: 'Friday',
    favoriteListProducts: [
      { id: 11, productId: 5, quantity: 1 },
      { id: 12, productId: 5, quantity: 3 },
    ],
  },
  { id: 2, name: 'Office', favoriteListProducts: [{ id: 21, productId: 6, quantity: 2 }] },
]
type Action = Parameters<typeof favorites>[1]
const after = (...actions: Action[]) =>
  [setFavoriteLists(lists), ...actions].reduce(favorites, favorites.getInitialState())

test('the lists of a product: its last entry in each, then what the customer ticks', () => {
  const found = after(filterAndCopyListsByFavoriteProduct(5))
  expect(found.currentProductLists).toEqual({ 1: { id: 12, productId: 5, quantity: 3 } })

  const tick = updateFavoriteItem({ favoriteListId: 2, productId: 5, quantity: 1 })
  const ticked = favorites(found, tick)
  expect(ticked.currentProductLists[2]).toEqual({ id: 0, favoriteListId: 2, productId: 5, quantity: 1 })
  expect(favorites(ticked, tick).currentProductLists).toEqual(found.currentProductLists)
})

test.each<[string, Action[], number, object]>([
  ['minus stops at one', [decrementQuantity(11)], 1, {}],
  ['plus is a change', [incrementQuantity(11)], 2, { 11: true }],
  ['plus and minus are none', [incrementQuantity(11), decrementQuantity(11)], 1, {}],
  ['an unknown entry is left out', [incrementQuantity(99)], 1, {}],
  ['opening the list again forgets the edits', [incrementQuantity(11), initialiseCurrentListProducts(1)], 1, {}],
  ['a deleted entry leaves the edits alone', [incrementQuantity(11), deleteFavoriteListItem(11)], 2, { 11: true }],
])('edited quantities: %s', (_, actions, quantity, changed) => {
  expect(after(initialiseCurrentListProducts(1), ...actions).currentListProducts).toEqual({
    11: { oldQuantity: 1, quantity },
    12: { oldQuantity: 3, quantity: 3 },
    quantityChangedSet: changed,
  })
})

test('a list that changes on the server keeps what is being edited, and forgets what has been saved or deleted', () => {
  const stored = { id: 1, name: 'Friday', favoriteListProducts: [{ id: 11, productId: 5, quantity: 1 }] }
  const add = { id: 13, productId: 7, quantity: 4 }
  const edits = [initialiseCurrentListProducts(1), incrementQuantity(11), incrementQuantity(12)]
  const changed = after(
    ...edits,
    setFavoriteLists([{ ...stored, favoriteListProducts: [...stored.favoriteListProducts, add] }]),
    refreshCurrentListProducts(1),
  )
  expect(changed.currentListProducts).toEqual({
    11: { oldQuantity: 1, quantity: 2 },
    13: { oldQuantity: 4, quantity: 4 },
    quantityChangedSet: { 11: true },
  })

  const saved = [{ ...stored, favoriteListProducts: [{ id: 11, productId: 5, quantity: 2 }] }]
  expect(after(...edits, setFavoriteLists(saved), refreshCurrentListProducts(1)).currentListProducts).toEqual({
    11: { oldQuantity: 2, quantity: 2 },
    quantityChangedSet: {},
  })
})

test('a renamed list keeps its products, an unknown one changes nothing', () => {
  const renamed = { id: 2, name: 'Work', favoriteListProducts: [] }
  expect(after(updateFavoriteList(renamed)).favoriteLists).toEqual([lists[0], { ...lists[1], name: 'Work' }])
  expect(after(updateFavoriteList({ ...renamed, id: 9 }), deleteFavoriteList(9)).favoriteLists).toEqual(lists)
})

test('a list that comes without its products is the same each time: its page would ask for ever', () => {
  const bare = setFavoriteLists([{ id: 1, name: 'Friday' } as FavoriteProductList])
  const [first, again] = [after(bare), after(bare, bare)].map(({ favoriteLists }) => favoriteLists[0])
  expect(first?.favoriteListProducts).toEqual([])
  expect(again?.favoriteListProducts).toBe(first?.favoriteListProducts)
})

test('nothing is left for the next customer', () => {
  expect(after(filterAndCopyListsByFavoriteProduct(5), initialiseCurrentListProducts(1), signOut())).toEqual(
    favorites.getInitialState(),
  )
})
