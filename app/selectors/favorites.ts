import { settings } from '../platform/settings'
import type { RootState } from '../state/rootReducer'
import type { Allergens, ProductsById } from '../types/catalogue'
import type { FavoriteListProduct, FavoriteProductList } from '../types/favorites'
import { createPlainLine, priceBasket } from '../utils/basketPrice'
import { combineNutritionInformationWithOptions } from '../utils/nutrition'
import { sum } from '../utils/sum'
import { getChargedLines } from './basketTotal'
import { getAllProductsById, getBranchProductsById } from './catalogue'
import { isDynamicComboEnabled, isDynamicFavoriteListEnabled, isFavoriteOrderEnabled } from './configuration'
import { getChosenCountry } from './countries'
import { createSelector } from './createSelector'
import { getAllDiscountsObject } from './discounts'
import { getComboProducts, isMenuEmpty } from './menus'
import { hasAnyFavoriteOrders } from './orders'
import { canBeOrdered, getObstacles } from './schedules'

export const getFavoriteLists = (state: RootState) => state.favorites.favoriteLists

// The product on the product page: the lists that should hold it.

export const getCurrentProductLists = (state: RootState) => state.favorites.currentProductLists
export const getCurrentProductListsForBatch = createSelector([getCurrentProductLists], lists =>
  Object.keys(lists).map(Number),
)

// The open list: its entries with the quantities that are being edited.

export const getCurrentListProducts = (state: RootState) => state.favorites.currentListProducts

/** The changed ones, as the server takes them. */
export const getFavoriteListProductsForBatch = createSelector([getCurrentListProducts], entries =>
  Object.keys(entries.quantityChangedSet).flatMap(key => {
    const id = Number(key)
    const entry = entries[id]
    return entry ? { id, quantity: entry.quantity } : []
  }),
)

/** An edited quantity counts at once, saved or not. */
export const getProductQuantity = (
  { id, quantity }: FavoriteListProduct,
  edited: ReturnType<typeof getCurrentListProducts>,
) => edited[id]?.quantity || quantity || 1

// What a list is worth and made of, from the menu of the channel.

/** By how much each list would make the basket grow: without what can't be had, and with the offers that would count. */
export const getTotalPricesForFavorites = createSelector(
  [
    getFavoriteLists,
    getBranchProductsById,
    getCurrentListProducts,
    getObstacles,
    getChargedLines,
    getAllDiscountsObject,
  ],
  (lists, menu, edited, obstacles, lines, discounts): Readonly<Record<number, number>> => {
    const createLines = (entry: FavoriteListProduct) => {
      const product = obstacles[entry.productId] ? undefined : menu[entry.productId]
      return product ? [{ ...createPlainLine(product, discounts), quantity: getProductQuantity(entry, edited) }] : []
    }
    const before = priceBasket(lines).total
    return Object.fromEntries(
      lists.map(({ id, favoriteListProducts }) => [
        id,
        priceBasket([...lines, ...favoriteListProducts.flatMap(createLines)]).total - before,
      ]),
    )
  },
)

const getList = (_state: RootState, list: FavoriteProductList) => list

/** The picture of the list: that of its first dish, as it is sold now. */
export function getListPicture(state: RootState, { favoriteListProducts: [first] }: FavoriteProductList) {
  const find = (products: ProductsById) => first && products[first.productId]?.imageUrl
  return find(getBranchProductsById(state)) || find(getAllProductsById(state)) || settings.FAVORITE_LIST_DEFAULT_IMAGE
}

export const getFavoriteListNutritionalInfo = createSelector(
  [getBranchProductsById, getCurrentListProducts, getList],
  (menu, edited, { favoriteListProducts }) =>
    favoriteListProducts.flatMap(entry => {
      const product = menu[entry.productId]
      const pieces = getProductQuantity(entry, edited)
      const rows = [
        ...(product?.nutritionalInformation ?? []),
        ...combineNutritionInformationWithOptions(product?.options),
      ]
      return rows.map(row => ({ ...row, quantity: (row.quantity || 1) * pieces, calories: row.calories * pieces }))
    }),
)

/** Unlike the rows above, it leaves out the choices of options. */
export const getFavoriteTotalCalories = createSelector(
  [getBranchProductsById, getCurrentListProducts, getList],
  (menu, edited, { favoriteListProducts }) =>
    sum(favoriteListProducts, entry => (menu[entry.productId]?.calories ?? 0) * getProductQuantity(entry, edited)),
)

/** What at least one product of the list contains. */
export const getCombinedAllergens = createSelector(
  [getAllProductsById, getList],
  (products, { favoriteListProducts }): Allergens =>
    Object.fromEntries(
      favoriteListProducts
        .flatMap(({ productId }) => Object.entries(products[productId]?.allergenInformation ?? {}))
        .filter(([, answer]) => answer === 'true'),
    ),
)

// Whether it can be ordered now.

export const getFavoriteListByAvailability = (state: RootState, { productId }: { productId: number }) =>
  canBeOrdered(state, productId)

export function getIfAllItemsUnavailable(state: RootState, { favoriteListId }: { favoriteListId: number }) {
  const list = getFavoriteLists(state).find(({ id }) => id === favoriteListId)
  // What only another country sells isn't marked as off sale: it is missing from the menu.
  const menu = getBranchProductsById(state)
  const isSold = (entry: FavoriteListProduct) => !!menu[entry.productId] && getFavoriteListByAvailability(state, entry)
  return !!list && !list.favoriteListProducts.some(isSold)
}

// On the home screen.

/** The chain's ready-made combos stand beside the customer's lists. Not every country has them. */
const areCombosOffered = (state: RootState) =>
  !!isDynamicComboEnabled(state) && getChosenCountry(state)?.hasReadyCombos !== false

const PLACES = [0, 1, 2, 3]

/** Four cards: the combos, and between them the lists. */
export const getHomeFavorites = createSelector(
  [getFavoriteLists, getComboProducts, areCombosOffered],
  (lists, combos, isOffered) =>
    PLACES.flatMap(place => [isOffered ? combos[place] : undefined, lists[place]])
      .filter(entry => entry !== undefined)
      .slice(0, PLACES.length),
)

// Where favourites show. Lists of products take the place of favourite orders.

export const getUserCanUseDynamicFavoriteList = (state: RootState) => !!isDynamicFavoriteListEnabled(state)

/** On the tickets of orders. */
export const showFavoriteHeartIconForOrders = (state: RootState) =>
  !!isFavoriteOrderEnabled(state) && !getUserCanUseDynamicFavoriteList(state)

export const showFavoriteOrdersInHomeScreen = (state: RootState) =>
  showFavoriteHeartIconForOrders(state) && hasAnyFavoriteOrders(state)

export const showFavoriteListsInHomeScreen = (state: RootState) =>
  (getUserCanUseDynamicFavoriteList(state) && getFavoriteLists(state).length > 0) ||
  (areCombosOffered(state) && getComboProducts(state).length > 0)

export const showFavoriteSectionInHomeScreen = (state: RootState) =>
  showFavoriteOrdersInHomeScreen(state) || showFavoriteListsInHomeScreen(state)

/** Most likely the section comes with the menu: only the menu knows its combos. */
export const isFavoriteSectionExpected = (state: RootState) => isMenuEmpty(state) && areCombosOffered(state)
