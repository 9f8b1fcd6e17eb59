import type { RootState } from '../state/rootReducer'
import type { UserLineItem } from '../types/basket'
import { getItemTotalDiscount } from '../utils/discounts'
import { sum } from '../utils/sum'
import { lineItemsTotal, userLineItems } from './basket'
import { getComboChoicesPriceForBasketLine, getComboChoicesPriceForBasketLineTotal } from './comboSections'
import { createSelector } from './createSelector'
import { getOptionPriceForBasketLine, getOptionPriceForBasketLineTotal } from './itemOptions'

// What the basket costs as it is shown, in minor units: the payment asks the server.

/** Options and add-ons included, before any discount. */
export const getBasketTotal = (state: RootState) =>
  lineItemsTotal(state).priceTotal +
  getOptionPriceForBasketLineTotal(state) +
  getComboChoicesPriceForBasketLineTotal(state)

/** Each line has its own discount, from a total of its own on. */
export const getBasketDiscount = createSelector([userLineItems, getBasketTotal], (lines, total) =>
  sum(lines, line => getItemTotalDiscount(total, line)),
)

// Numbers: a row that asks for its own is drawn again only when they change.

export const getLineTotal = (state: RootState, line: UserLineItem) =>
  line.total + getOptionPriceForBasketLine(state, line.id) + getComboChoicesPriceForBasketLine(state, line.id)

export const getLineDiscount = (state: RootState, line: UserLineItem) =>
  getItemTotalDiscount(getBasketTotal(state), line)
