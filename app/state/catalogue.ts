import { createAction, createReducer } from '@reduxjs/toolkit'
import type { Product, SuggestedItem } from '../types/catalogue'
import { createMenuAction } from './createMenuAction'

export const doListProducts = createAction('PRODUCT_LIST')
export const doListProductsStart = createAction('PRODUCT_LIST_START')
export const doSetProducts = createMenuAction<Product>('PRODUCT_SET')

export const doListUpsellingProducts = createAction('UPSELLING_PRODUCT_LIST')
export const doListUpsellingProductsStart = createAction('UPSELLING_PRODUCT_LIST_START')
export const doSetUpsellingProducts = createAction<SuggestedItem[]>('UPSELLING_PRODUCT_SET')

type ProductState = {
  /** Prices and stock are those of the last list: read anew at the start, on return, and after each refusal. */
  products: Product[]
  productsLoading: boolean
  /** From a variation's own product id, as text, to the product that offers it. */
  variationIdToProductIdMap: Record<string, number>
}

const initial: ProductState = { products: [], productsLoading: false, variationIdToProductIdMap: {} }

const getParents = (products: Product[]) =>
  Object.fromEntries(
    products.flatMap(({ id, variations }) => (variations ?? []).map(({ productId }) => [productId, id])),
  )

export const productState = createReducer(initial, builder => {
  builder
    // The old list stays until the new one is there: the menu keeps its prices.
    .addCase(doListProductsStart, state => {
      state.productsLoading = true
    })
    .addCase(doSetProducts, (_, { payload: products = [] }) => ({
      products,
      productsLoading: false,
      variationIdToProductIdMap: getParents(products),
    }))
})

/** Read anew with each catalogue, which says whether they can be had. */
type UpsellingProducts = { upsellingProducts: SuggestedItem[]; upsellingProductsLoading: boolean }

const noSuggestions: UpsellingProducts = { upsellingProducts: [], upsellingProductsLoading: false }

export const upsellingProductState = createReducer(noSuggestions, builder => {
  builder
    .addCase(doListUpsellingProductsStart, state => {
      state.upsellingProductsLoading = true
    })
    .addCase(doSetUpsellingProducts, (_, { payload }) => ({
      upsellingProducts: payload ?? [],
      upsellingProductsLoading: false,
    }))
})
