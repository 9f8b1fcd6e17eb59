import type { RootState } from '../state/rootReducer'
import { generateProductsById } from '../utils/products'
import { getCountry } from './countries'
import { createSelector } from './createSelector'
import { getIfDeliveryFlow, isMenusPerBranchSupported } from './orderFlow'

/** The whole catalogue. */
export const getAllProducts = (state: RootState) => state.productState.products
export const getAllProductsById = createSelector([getAllProducts], generateProductsById)
export const getIfProductsLoading = (state: RootState) => state.productState.productsLoading

/** Once a country is chosen, a product that names no countries is left out. */
export const getCountryProducts = createSelector([getAllProducts, getCountry], (products, country) =>
  country ? products.filter(({ countryCodes }) => countryCodes?.includes(country)) : products,
)

// The products of the branch or delivery area that was loaded last, and those that the basket was priced with before.

export const branchProductsSelector = (state: RootState) => state.menuItems.branchProducts
export const deliveryAreaProductsSelector = (state: RootState) => state.menuItems.deliveryAreaProducts
export const branchConfirmedProductsSelector = (state: RootState) => state.menuItems.confirmed.branchProducts
export const deliveryAreaConfirmedProductsSelector = (state: RootState) =>
  state.menuItems.confirmed.deliveryAreaProducts

/** What the channel sells. Until its own products are there, those of the country count. */
export function getCustomProductsSelector(state: RootState) {
  const readOwn = getIfDeliveryFlow(state) ? deliveryAreaProductsSelector : branchProductsSelector
  const own = isMenusPerBranchSupported(state) ? readOwn(state) : []
  return own.length > 0 ? own : getCountryProducts(state)
}

export const getBranchProductsById = createSelector([getCustomProductsSelector], generateProductsById)

/** The products that every price in the basket and on the product page comes from. */
export const chooseProductById = (state: RootState) =>
  isMenusPerBranchSupported(state) ? getBranchProductsById(state) : getAllProductsById(state)

export const isProductInStock = (state: RootState, productId: number | undefined) =>
  !productId || (chooseProductById(state)[productId]?.inStock ?? true)

/** Whether an id is that of a variation, which another product offers. */
export const isVariation = (state: RootState, id: number) => id in state.productState.variationIdToProductIdMap

/** The product itself, or the one that offers the variation. */
export const getProductByIdOrVariationId = (state: RootState, id: number) =>
  getAllProductsById(state)[state.productState.variationIdToProductIdMap[id] ?? id]

export const getProductAllergens = (state: RootState, productId: number) =>
  getAllProductsById(state)[productId]?.allergenInformation
