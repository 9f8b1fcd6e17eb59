import type { RootState } from '../state/rootReducer'
import { chooseProductById } from './catalogue'
import { canBeOrdered } from './schedules'

/** What is suggested beside the basket. */
export const allUpsellingProducts = (state: RootState) => state.upsellingProductState.upsellingProducts
export const getIfUpsellingProductsLoading = (state: RootState) => state.upsellingProductState.upsellingProductsLoading

/** Those that the channel sells now: a dish that is off sale would stop the whole order. */
export const chooseUpsellingProducts = (state: RootState) =>
  allUpsellingProducts(state).filter(
    ({ active, productId }) => active && !!chooseProductById(state)[productId] && canBeOrdered(state, productId),
  )

/** A suggested product was just tapped. */
export const getIsUpsellClicked = (state: RootState) => state.checkout.isUpsellProductClicked
