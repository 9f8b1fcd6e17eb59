import { getOpenLines } from '../../selectors/basketTotal'
import { chooseProductById } from '../../selectors/catalogue'
import { getNonBasketLineComboSections } from '../../selectors/comboSections'
import { getAllDiscountsObject } from '../../selectors/discounts'
import { getNonBasketLineOptions } from '../../selectors/itemOptions'
import { findSameLine, getConfiguredChoices } from '../../selectors/orderItems'
import type { RootState } from '../../state/rootReducer'
import { createPlainLine, findOrdered, getSubtotal, priceBasket, priceNextPiece } from '../../utils/basketPrice'
import { getSelectedComboChoices } from '../../utils/comboSections'
import { getOptionsPrice } from '../../utils/itemOptions'
import { sum } from '../../utils/sum'
import type { Item } from './useItem'

/** What one piece of the dish costs on top of its price, as it is configured. */
function getSurcharge(state: RootState, productId: number) {
  const choices = getSelectedComboChoices(getNonBasketLineComboSections(state), productId, chooseProductById(state))
  return getOptionsPrice(getNonBasketLineOptions(state)) + sum(choices, ({ price, quantity = 1 }) => price * quantity)
}

/** What the main button will make of the basket. */
export function foreseeBasket(
  state: RootState,
  { product, variationItem, variationId, quantity, editedId, suggestedProducts, changedAddOns }: Item,
) {
  const discounts = getAllDiscountsObject(state)
  const lines = getOpenLines(state)
  const known = suggestedProducts.map(addOn => findOrdered(lines, addOn))
  const addOns = suggestedProducts.map((addOn, place) => ({
    ...(known[place] ?? createPlainLine(addOn, discounts)),
    ...(changedAddOns.includes(addOn) && { quantity: addOn.quantity }),
  }))
  const others = lines.filter(line => line.id !== editedId && !known.includes(line))

  const plain = createPlainLine(variationItem, discounts)
  // Only for the sake of offers that count for some pieces of a line.
  const joinedId =
    plain.discountData && findSameLine(state, { item: product, variationId }, getConfiguredChoices(state))
  const joined = others.find(({ id }) => id === joinedId)
  const dish = { ...plain, quantity: joined?.quantity ?? 0 }
  const configured = { ...dish, quantity: dish.quantity + quantity, each: dish.price + getSurcharge(state, product.id) }

  const after = [...others.filter(line => line !== joined), configured, ...addOns]
  // An edited dish takes the place of what the basket has of it, and so do the add-ons beside it.
  const before = editedId === undefined ? lines : others
  const subtotal = getSubtotal(after)
  return {
    /** Decides whether an offer counts. */
    subtotal,
    /** Of one piece as it is configured, before any offer. */
    each: configured.each,
    /** What is charged for one piece of the dish alone. */
    price: priceNextPiece(subtotal, dish),
    /** The same for one more of each add-on. */
    addOnPrices: addOns.map(line => priceNextPiece(subtotal + line.each, line)),
    /** By how much the basket grows. */
    growth: priceBasket(after).total - priceBasket(before).total,
  }
}
