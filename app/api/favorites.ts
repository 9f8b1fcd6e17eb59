import type { FavoriteProductList } from '../types/favorites'
import { get, keep, keepSession, post, put, remove, type Done } from './endpoints'
import { path } from './urls'

/** Favourite orders. The order's id stands twice in a path that changes one. */
export const favoriteOrders = {
  add: (orderId: number) => post<Done>(path`/orders/${orderId}/favorites`),
  rename: (orderId: number) => put<Done>(path`/orders/${orderId}/favorites/${orderId}`),
  remove: (orderId: number) => remove<Done>(path`/orders/${orderId}/favorites/${orderId}`),
}

/** Named lists of products. */
export const favoriteLists = {
  getFavoriteLists: () => get<FavoriteProductList[]>('/favorite_lists', keep('favoriteLists', 'favoriteLists')),
  addFavoriteList: () => post<FavoriteProductList>('/favorite_lists', keepSession),
  updateFavoriteList: (listId: number) => put<FavoriteProductList>(path`/favorite_lists/${listId}`, keepSession),
  updateFavoriteListProductBatches: () => put<Done>('/product/favorite_list_product_batches', keepSession),
  deleteFavoriteList: (listId: number) => remove<Done>(path`/favorite_lists/${listId}`, keepSession),
  deleteFavoriteListProducts: (entryId: number) => remove<Done>(path`/favorite_list_products/${entryId}`),
  updateFavoriteListProductQuantityBatches: () => put<Done>('/favorite_list_product_batches', keepSession),
}
