import { createAction, createReducer } from '@reduxjs/toolkit'
import type { FavoriteListProduct, FavoriteProductList } from '../types/favorites'
import { signOut } from './session'

// The lists.
export const fetchFavoriteListsOnLogin = createAction('FETCH_FAVORITE_LISTS_ON_LOGIN')
export const setFavoriteListsAsync = createAction('SET_FAVORITE_LISTS_ASYNC')
export const setFavoriteListsLoading = createAction('SET_FAVORITES_LISTS_LOADING')
export const setFavoriteLists = createAction<FavoriteProductList[]>('SET_FAVORITE_LISTS')
export const addFavoriteListAsync = createAction<{
  name: string
  favoriteListProducts: Pick<FavoriteListProduct, 'productId' | 'quantity'>[]
}>('ADD_FAVORITE_LIST_ASYNC')
export const addFavoriteList = createAction<FavoriteProductList>('ADD_FAVORITE_LIST')
export const updateFavoriteListAsync = createAction('UPDATE_FAVORITE_LIST_ASYNC', (id: number, name: string) => ({
  payload: { id, name },
}))
export const updateFavoriteList = createAction<FavoriteProductList>('UPDATE_FAVORITE_LIST')
export const deleteFavoriteListsAsync = createAction<number>('DELETE_FAVORITE_LIST_ASYNC')
export const deleteFavoriteList = createAction<number>('DELETE_FAVORITE_LIST')
export const doLoadFavoriteListToBasket = createAction<FavoriteProductList>('LOAD_FAVORITE_LIST_TO_BASKET')

// The lists that hold the product on the product page.
export const filterAndCopyListsByFavoriteProduct = createAction<number>('FILTER_AND_COPY_LISTS_BY_FAVORITE_PRODUCT')
export const clearCurrentProductLists = createAction('CLEAR_CURRENT_PRODUCT_LISTS')
export const updateFavoriteItem = createAction<Omit<ProductInList, 'id'>>('TOGGLE_FAVORITE_ITEM')
export const addFavoriteProductToListsAsync = createAction(
  'ADD_FAVORITE_PRODUCT_TO_LISTS_ASYNC',
  (productId: number, quantity: number) => ({ payload: { productId, quantity } }),
)

// The entries of the open list, by their own ids.
export const initialiseCurrentListProducts = createAction<number>('INITIALISE_CURRENT_LIST_PRODUCTS')
/** The stored list has changed: what the customer has changed here meanwhile stays. */
export const refreshCurrentListProducts = createAction<number>('REFRESH_CURRENT_LIST_PRODUCTS')
export const incrementQuantity = createAction<number>('INCREMENT_QUANTITY')
export const decrementQuantity = createAction<number>('DECREMENT_QUANTITY')
export const updateFavoriteListProductQuantityAsync = createAction('UPDATE_FAVORITE_LIST_PRODUCT_QUANTITY_ASYNC')
export const deleteFavoriteListItemsAsync = createAction<number>('DELETE_FAVORITE_LIST_PRODUCTS_ASYNC')
export const deleteFavoriteListItem = createAction<number>('DELETE_FAVORITE_LIST_PRODUCTS')

type ProductInList = FavoriteListProduct & { favoriteListId: number }

type EditedQuantities = Record<number, { oldQuantity: number; quantity: number } | undefined> & {
  /** The entries whose quantity differs from the stored one. */
  quantityChangedSet: Record<number, true>
}

type Favorites = {
  /** Another phone may change them: read anew at the start, on return and by each page that shows them. */
  favoriteLists: FavoriteProductList[]
  /** By list id; an entry that the server hasn't seen yet has the id 0. */
  currentProductLists: Record<number, FavoriteListProduct | ProductInList>
  currentListProducts: EditedQuantities
}

const initial: Favorites = {
  favoriteLists: [],
  currentProductLists: {},
  currentListProducts: { quantityChangedSet: {} },
}

function readQuantities({ favoriteLists }: Favorites, listId: number) {
  const quantities: EditedQuantities = { quantityChangedSet: {} }
  for (const { id, quantity } of favoriteLists.find(({ id }) => id === listId)?.favoriteListProducts ?? [])
    quantities[id] = { oldQuantity: quantity, quantity }
  return quantities
}

function setQuantity(currentListProducts: EditedQuantities, entryId: number, quantity: number) {
  const entry = currentListProducts[entryId]
  if (!entry) return
  entry.quantity = Math.max(1, quantity)
  if (entry.quantity === entry.oldQuantity) delete currentListProducts.quantityChangedSet[entryId]
  else currentListProducts.quantityChangedSet[entryId] = true
}

/** Always the same one: the page of a list asks anew when its products change. */
const noProducts: FavoriteListProduct[] = []

/** One without its products, which every screen counts on, is an empty one. */
const complete = (list: FavoriteProductList): FavoriteProductList => ({
  ...list,
  favoriteListProducts: list.favoriteListProducts ?? noProducts,
})

export const favorites = createReducer(initial, builder => {
  builder
    .addCase(setFavoriteLists, (state, { payload }) => {
      state.favoriteLists = (payload ?? []).map(complete)
    })
    .addCase(addFavoriteList, (state, { payload }) => {
      if (payload) state.favoriteLists.push(complete(payload))
    })
    .addCase(updateFavoriteList, (state, { payload }) => {
      const list = state.favoriteLists.find(({ id }) => id === payload?.id)
      if (list) list.name = payload.name
    })
    .addCase(deleteFavoriteList, (state, { payload }) => {
      state.favoriteLists = state.favoriteLists.filter(({ id }) => id !== payload)
    })
    .addCase(deleteFavoriteListItem, (state, { payload }) => {
      for (const list of state.favoriteLists)
        list.favoriteListProducts = list.favoriteListProducts.filter(({ id }) => id !== payload)
    })
    .addCase(filterAndCopyListsByFavoriteProduct, (state, { payload }) => {
      state.currentProductLists = {}
      for (const list of state.favoriteLists)
        for (const entry of list.favoriteListProducts)
          if (entry.productId === payload) state.currentProductLists[list.id] = { ...entry }
    })
    .addCase(clearCurrentProductLists, state => {
      state.currentProductLists = {}
    })
    .addCase(updateFavoriteItem, ({ currentProductLists }, { payload }) => {
      if (!payload) return
      if (payload.favoriteListId in currentProductLists) delete currentProductLists[payload.favoriteListId]
      else currentProductLists[payload.favoriteListId] = { id: 0, ...payload }
    })
    .addCase(initialiseCurrentListProducts, (state, { payload }) => {
      state.currentListProducts = readQuantities(state, payload)
    })
    .addCase(refreshCurrentListProducts, (state, { payload }) => {
      const before = state.currentListProducts
      state.currentListProducts = readQuantities(state, payload)
      for (const id of Object.keys(before.quantityChangedSet).map(Number)) {
        const entry = before[id]
        if (entry) setQuantity(state.currentListProducts, id, entry.quantity)
      }
    })
    .addCase(incrementQuantity, ({ currentListProducts: entries }, { payload: id }) =>
      setQuantity(entries, id, (entries[id]?.quantity ?? 0) + 1),
    )
    .addCase(decrementQuantity, ({ currentListProducts: entries }, { payload: id }) =>
      setQuantity(entries, id, (entries[id]?.quantity ?? 0) - 1),
    )
    .addCase(signOut, () => initial)
})
