import type { Product } from '../types/catalogue'
import type { DiscountTerms } from '../types/discounts'
import { getItemTotalDiscount } from './discounts'
import { sum } from './sum'

/** A line of a basket, with all that decides what the server charges for it. */
export type ChargedLine = {
  id: number
  productId: number
  quantity: number
  /** Of one piece of the dish alone: an offer takes its part of this. */
  price: number
  /** Of one piece with its options and add-ons. */
  each: number
  discountData?: DiscountTerms
}

/** Nothing yet of a dish as it comes. */
export const createPlainLine = (
  { id, price }: Pick<Product, 'id' | 'price'>,
  discounts: Readonly<Record<number, DiscountTerms>>,
): ChargedLine => ({ id: 0, productId: id, quantity: 0, price, each: price, discountData: discounts[id] })

/** Of several lines of a dish the first, whichever variation or choices it has. */
export const findOrdered = (lines: ChargedLine[], { id }: Pick<Product, 'id'>) =>
  lines.find(({ productId }) => productId === id)

/** What decides whether an offer counts. */
export const getSubtotal = (lines: ChargedLine[]) => sum(lines, ({ each, quantity }) => each * quantity)

/** What lines cost together. The server rounds their discounts once, not line by line. */
export function priceBasket(lines: ChargedLine[]) {
  const subtotal = getSubtotal(lines)
  const discount = Math.round(sum(lines, line => getItemTotalDiscount(subtotal, line)))
  return { subtotal, discount, total: subtotal - discount }
}

/** What one more piece of a line costs in a basket of that worth. An offer may count for the first pieces alone. */
export function priceNextPiece(subtotal: number, line: ChargedLine) {
  const getDiscount = (quantity: number) => getItemTotalDiscount(subtotal, { ...line, quantity })
  return line.each - Math.round(getDiscount(line.quantity + 1) - getDiscount(line.quantity))
}
