import { isRTL } from '../i18n/direction'
import type { BasketLine } from '../types/basket'
import type { Product, ProductsById, Variation } from '../types/catalogue'

/** Lends its picture to the variation of the same name. */
type VariationDescriptor = Omit<Variation, 'productId' | 'imageUrl'>

const chilli = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24"><path fill="#c8102e" d="M15 7c4 0 6 3 4 7-2 5-9 8-17 7 7-2 8-5 9-9 .4-3 1.500-5 4-5z"/><path fill="none" stroke="#2e7d32" stroke-width="2" stroke-linecap="round" d="M15.500 7c0-2 1-4 3.500-4"/></svg>`

export const variations = (locale: string): VariationDescriptor[] => [
  {
    id: 1,
    name: isRTL(locale) ? 'حراق' : 'Spicy',
    cost: 0,
    iconImage: `data:image/svg+xml,${encodeURIComponent(chilli)}`,
    isSelected: false,
    inStock: true,
  },
]

const unknown = { id: 0, iconImage: '', isSelected: false }

/** The products that are offered in the place of this one. */
export const getProductVariations = (
  product: Product,
  productsById: ProductsById,
  descriptors: VariationDescriptor[],
): Variation[] =>
  (product.variations ?? []).map(variation => {
    const itsProduct = productsById[variation.productId]
    return {
      ...(descriptors.find(({ name }) => name === variation.name) ?? unknown),
      ...variation,
      cost: itsProduct ? itsProduct.price - product.price : 0,
      inStock: itsProduct?.inStock ?? true,
    }
  })

/** Marks the one that the edited line was ordered in. */
export const getLoadtimeVariation = (list: Variation[], line: Pick<BasketLine, 'variationId'>) =>
  list.map(variation => (variation.productId === line.variationId ? { ...variation, isSelected: true } : variation))

/** What the customer picked, and the product that it stands for. */
export function getSelectedVariation(list: Variation[], product: Product, productsById: ProductsById) {
  const selectedVariation = list.find(({ isSelected }) => isSelected)
  return { selectedVariation, variationItem: selectedVariation ? productsById[selectedVariation.productId] : product }
}

/** At most one is picked, and a second press gives it up. */
export const toggleVariation = (
  list: Variation[],
  setVariations: (list: Variation[]) => void,
  pressed: Pick<Variation, 'productId'>,
) =>
  setVariations(
    list.map(variation => ({
      ...variation,
      isSelected: variation.productId === pressed.productId && !variation.isSelected,
    })),
  )
