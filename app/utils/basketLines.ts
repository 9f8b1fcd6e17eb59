import type { BasketLine, PricedLine, UserLineItem } from '../types/basket'
import type { DiscountTerms, Product, ProductsById } from '../types/catalogue'
import { getProductTitle } from './products'

/** 0 is the item being configured, so that the lines begin with 1. */
export const getNextLineItemIndex = (lines: Pick<BasketLine, 'id'>[]) => Math.max(0, ...lines.map(({ id }) => id)) + 1

type Sold<Id> = { productId: Id; variationId?: number | null }

/** The id of what is sold: of the variation, where one was chosen. */
export const getSoldId = <Id>({ variationId, productId }: Sold<Id>) => variationId || productId

/** Also where neither is one. */
export const isSameVariation = (one: number | null | undefined, other: number | null | undefined) =>
  (one || 0) === (other || 0)

/** A line of which the menu knows nothing. */
export const createUnpricedLine = <Line extends BasketLine>(line: Line): PricedLine => ({
  ...line,
  productId: String(line.productId),
  title: '',
  price: 0,
  total: 0,
  inMenu: false,
  countryCode: 'SA',
  isVariationItem: false,
  selectedLineOptions: [],
  comboChoices: [],
  selectedLineComboChoices: [],
})

export const getPrices = ({ name, shortName, price }: Product, quantity: number) => ({
  title: getProductTitle(name, shortName),
  price,
  total: price * quantity,
})

/** What a line takes from its base product, also when a variation is ordered. */
export const getBaseFacts = (product: Product | undefined) => ({
  countryCode: product?.countryCode || 'SA',
  isVariationItem: !!product?.variations?.length,
})

/** Prices a line against the menu of the channel; a product that only the catalogue knows keeps its title. */
export function priceLine(
  line: BasketLine,
  menu: ProductsById,
  catalogue: ProductsById,
  discounts: Readonly<Record<number, DiscountTerms>>,
): UserLineItem {
  const unpriced = createUnpricedLine(line)
  const product = menu[line.productId]
  const known = product ?? catalogue[line.productId]
  // Also for a variation that the menu lacks: the customer is told to remove the line, and must know which.
  const title = known ? getProductTitle(known.name, known.shortName) : ''
  if (!product && known) return { ...unpriced, title }
  const sold = menu[getSoldId(line)]
  return {
    ...unpriced,
    title,
    ...getBaseFacts(product),
    ...(sold && {
      ...getPrices(sold, line.quantity),
      inMenu: sold.inStock ?? true,
      discountData: discounts[sold.id],
    }),
  }
}
