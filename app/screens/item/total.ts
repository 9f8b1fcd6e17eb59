import { getBasketLine, lineItemsTotal, userLineItems } from '../../selectors/basket'
import { chooseProductById } from '../../selectors/catalogue'
import {
  getComboChoicesPriceForBasketLine,
  getComboChoicesPriceForBasketLineTotal,
  getNonBasketLineComboSections,
} from '../../selectors/comboSections'
import { getAllDiscountsObject } from '../../selectors/discounts'
import {
  getNonBasketLineOptions,
  getOptionPriceForBasketLine,
  getOptionPriceForBasketLineTotal,
} from '../../selectors/itemOptions'
import { findSameLine, getConfiguredChoices } from '../../selectors/orderItems'
import type { RootState } from '../../state/rootReducer'
import type { Product } from '../../types/catalogue'
import { getSelectedComboChoices } from '../../utils/comboSections'
import { getItemTotalDiscount } from '../../utils/discounts'
import { getOptionsPrice } from '../../utils/itemOptions'
import { sum } from '../../utils/sum'

type Configured = {
  product: Product
  /** What is sold: the variation, where one was picked. */
  variationItem: Product
  quantity: number
  /** The edited line, which the configured one takes the place of; else 0. */
  lineId: number
}

const getOldTotal = (state: RootState, lineId: number) =>
  (userLineItems(state).find(({ id, inMenu }) => id === lineId && inMenu)?.total ?? 0) +
  getOptionPriceForBasketLine(state, lineId) +
  getComboChoicesPriceForBasketLine(state, lineId)

/** The configured item before its offer, and the whole basket with it. */
function addUp(state: RootState, { product, variationItem, quantity, lineId }: Configured) {
  const choices = getSelectedComboChoices(getNonBasketLineComboSections(state), product.id, chooseProductById(state))
  const each =
    variationItem.price +
    getOptionsPrice(getNonBasketLineOptions(state)) +
    sum(choices, choice => choice.price * (choice.quantity ?? 1))
  const total = each * quantity
  const others =
    lineItemsTotal(state).priceTotal +
    getOptionPriceForBasketLineTotal(state) +
    getComboChoicesPriceForBasketLineTotal(state) -
    getOldTotal(state, lineId)
  return { total, subtotal: others + total }
}

/** How many pieces another line has that the item will join. */
function getJoinedQuantity(state: RootState, { product, variationItem, lineId }: Configured) {
  const variationId = variationItem.id === product.id ? undefined : variationItem.id
  const joined = findSameLine(state, { item: product, variationId }, getConfiguredChoices(state))
  return joined === undefined || joined === lineId ? 0 : (getBasketLine(state, joined)?.quantity ?? 0)
}

/** What the basket will charge for the item as it is configured: options, add-ons and its offer included. */
export function getConfiguredTotal(state: RootState, configured: Configured) {
  const { id, price } = configured.variationItem
  const { total, subtotal } = addUp(state, configured)
  const discountData = getAllDiscountsObject(state)[id]
  if (!discountData) return total
  const getDiscount = (quantity: number) => getItemTotalDiscount(subtotal, { price, quantity, discountData })
  // An offer may count for the first pieces of a line alone.
  const joined = getJoinedQuantity(state, configured)
  return total - getDiscount(joined + configured.quantity) + getDiscount(joined)
}

/** What decides whether the offer for the item counts. */
export const getConfiguredSubtotal = (state: RootState, configured: Configured) => addUp(state, configured).subtotal
