import type { RootState } from '../state/rootReducer'
import type { UserLineItem } from '../types/basket'
import type { Discount } from '../types/discounts'
import { getSoldId } from '../utils/basketLines'
import { getDiscountTerms, getDiscountableIds, getItemTotalDiscount } from '../utils/discounts'
import { isDiscountsEnabled } from './configuration'
import { createSelector } from './createSelector'
import { isGroupOrderActive } from './groupOrders'

/** A shared cart knows no discounts. */
export const showDiscounts = (state: RootState) => !!isDiscountsEnabled(state) && !isGroupOrderActive(state)

const none: Discount[] = []

export const getAllDiscounts = (state: RootState) => (showDiscounts(state) ? state.discountsState.discounts : none)

/** What the shown discounts do, by product id. Of two for one product the first counts: it is the one that is asked for. */
export const getAllDiscountsObject = createSelector([getAllDiscounts], discounts =>
  Object.fromEntries(
    [...discounts].reverse().map(discount => [Number(discount.discountableId), getDiscountTerms(discount)]),
  ),
)

export const getShownDiscountableIds = createSelector([getAllDiscounts], getDiscountableIds)

export const isDiscountableId = (state: RootState, id: number | string) =>
  getShownDiscountableIds(state).has(Number(id))

const findDiscount = (discounts: Discount[], id: number | string) =>
  discounts.find(({ discountableId }) => Number(discountableId) === Number(id))

export const getDiscountedItemQualifiers = (state: RootState, productId: number | string) =>
  findDiscount(getAllDiscounts(state), productId)?.discountQualifiers

/** The first line with a discount that can be had, and that discount. */
export const getFirstDiscountedItemWithDetails = createSelector(
  [getAllDiscounts, (_state: RootState, lines: UserLineItem[]) => lines],
  (discounts, lines) => {
    for (const item of lines) {
      const discount = item.inMenu && findDiscount(discounts, getSoldId(item))
      if (discount) return { item, discount }
    }
  },
)

/** The discounts that a basket or an order asks for. `subtotal`: options and add-ons included. */
export function buildBasketDiscounts(state: RootState, lines: UserLineItem[], subtotal: number) {
  const discounts = getAllDiscounts(state)
  return lines.flatMap(line => {
    const discount = findDiscount(discounts, getSoldId(line))
    if (!discount || getItemTotalDiscount(subtotal, line) <= 0) return []
    return {
      discount_id: discount.id,
      discountable_id: discount.discountableId,
      discountable_quantity: line.quantity || 1,
    }
  })
}
