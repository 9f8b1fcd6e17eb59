import type { RootState } from '../state/rootReducer'
import { chooseProductById } from './catalogue'
import { createSelector } from './createSelector'

/** What is suggested beside the basket. */
export const allUpsellingProducts = (state: RootState) => state.upsellingProductState.upsellingProducts
export const getIfUpsellingProductsLoading = (state: RootState) => state.upsellingProductState.upsellingProductsLoading

/** Those that the channel sells now. */
export const chooseUpsellingProducts = createSelector([allUpsellingProducts, chooseProductById], (items, products) =>
  items.filter(({ productId }) => {
    const product = products[productId]
    return !!product && product.inStock !== false
  }),
)

/** A suggested product was just tapped. */
export const getIsUpsellClicked = (state: RootState) => state.checkout.isUpsellProductClicked
