import type { Product } from '../../types/catalogue'
import type { PlacedOrderItem } from '../../types/orders'

const isBeverageOrDessert = (product: Product | undefined) =>
  !!product?.filterCategories?.some(category => category === 'beverage' || category === 'dessert')

/**
 * The product whose picture stands for the order: the first real dish, else the first drink. Old products may be
 * unknown.
 */
export function productRepresentingOrder(
  { items }: { items: PlacedOrderItem[] | null },
  getProduct: (item: PlacedOrderItem) => Product | undefined,
) {
  const products = (items ?? []).map(getProduct)
  const dish = products.findIndex(product => !isBeverageOrDessert(product))
  return products[Math.max(0, dish)]
}
