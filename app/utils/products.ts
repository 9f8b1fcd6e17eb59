import type { Product, ProductsById } from '../types/catalogue'

export const getProductTitle = (name: string, shortName?: string | null) =>
  shortName ? `${name} - ${shortName}` : name

/** Where an id stands twice, the later product counts. */
export const generateProductsById = (products: Product[] | undefined): ProductsById =>
  Object.fromEntries((products ?? []).map(product => [product.id, product]))
