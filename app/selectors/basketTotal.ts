import { getCachedOwnerBasket } from '../api/cachedCarts'
import type { RootState } from '../state/rootReducer'
import type { UserLineItem } from '../types/basket'
import type { Product } from '../types/catalogue'
import {
  createPlainLine,
  findOrdered,
  getSubtotal,
  priceBasket,
  priceNextPiece,
  type ChargedLine,
} from '../utils/basketPrice'
import { getItemTotalDiscount } from '../utils/discounts'
import { isLineUnavailable, userLineItems } from './basket'
import { getComboPrices } from './comboSections'
import { createSelector } from './createSelector'
import { getAllDiscountsObject } from './discounts'
import { isGroupOrderActive } from './groupOrders'
import { getOptionPrices } from './itemOptions'
import { findSameLine } from './orderItems'
import { getUserId } from './session'

// What the basket costs as it is shown, in minor units: the payment asks the server.

/** A line that can't be had costs nothing: it must go before anything is ordered. */
export const getChargedLines = createSelector(
  [userLineItems, getOptionPrices, getComboPrices],
  (lines, options, addOns) =>
    lines.map((line): ChargedLine => {
      const { id, productId, quantity, price, discountData } = line
      const charged = { id, productId: Number(productId), quantity }
      if (isLineUnavailable(line)) return { ...charged, price: 0, each: 0 }
      return { ...charged, price, each: price + (options[id] ?? 0) + (addOns[id] ?? 0), discountData }
    }),
)

const getPrices = createSelector([getChargedLines], priceBasket)

/** Options and add-ons included, before any discount. */
export const getBasketTotal = (state: RootState) => getPrices(state).subtotal

/** Each line has its own discount, from a total of its own on. */
export const getBasketDiscount = (state: RootState) => getPrices(state).discount

/** The basket that a dish goes into. During a group order it is the customer's part of that, as the server prices it. */
export function getOpenLines(state: RootState) {
  if (!isGroupOrderActive(state)) return getChargedLines(state)
  return (getCachedOwnerBasket(getUserId(state))?.items ?? []).map(({ id, product, quantity, total }): ChargedLine => {
    const each = total / quantity
    return { id, productId: product.id, quantity, price: each, each }
  })
}

/** What the plus beside a suggestion adds: one more of what is there already, as it was chosen. */
export function getPriceOfOneMore(state: RootState, product: Product) {
  const lines = getOpenLines(state)
  const line = findOrdered(lines, product) ?? createPlainLine(product, getAllDiscountsObject(state))
  return priceNextPiece(getSubtotal(lines) + line.each, line)
}

/** What one plain piece of a dish costs now, wherever it is offered. */
export function getPriceNow(state: RootState, product: Product) {
  const plain = createPlainLine(product, getAllDiscountsObject(state))
  if (!plain.discountData) return product.price
  const lines = getOpenLines(state)
  const joinedId = findSameLine(state, { item: product }, { options: [], sections: [] })
  const joined = lines.find(({ id }) => id === joinedId)
  return priceNextPiece(getSubtotal(lines) + product.price, joined ?? plain)
}

// Numbers: a row that asks for its own is drawn again only when they change.

export const getLineTotal = (state: RootState, { id, total, quantity }: UserLineItem) =>
  total + quantity * ((getOptionPrices(state)[id] ?? 0) + (getComboPrices(state)[id] ?? 0))

export const getLineDiscount = (state: RootState, line: UserLineItem) =>
  Math.round(getItemTotalDiscount(getBasketTotal(state), line))
