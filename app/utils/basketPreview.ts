import type { BasketLine, BasketPreviewLine, LineComboSections } from '../types/basket'
import type { ProductComboSection, ProductsById } from '../types/catalogue'
import { createUnpricedLine, getBaseFacts, getPrices, getSoldId } from './basketLines'
import { getSelectedComboChoices } from './comboSections'
import { sum } from './sum'

/** The menu that the basket was built for, and the one that is being chosen. */
export type PreviewedMenus = { oldProductsById: ProductsById; newProductsById: ProductsById }

/** What the new menu makes of the products chosen in a combo. */
function previewComboChoices(sections: ProductComboSection[], menus: PreviewedMenus) {
  const choices = getSelectedComboChoices(sections).map(({ id, quantity, isUpselling }) => ({
    isUpselling,
    line: previewLine({ id: -1, productId: id, quantity: quantity || 1 }, menus),
  }))
  const addOns = choices.filter(({ isUpselling }) => isUpselling)
  return {
    inMenu: choices.every(({ line }) => line.inMenu),
    total: sum(addOns, ({ line }) => line.total),
    oldTotal: sum(addOns, ({ line }) => line.oldTotal),
  }
}

/** A product that only the old menu has is shown with its old price. */
function previewLine(line: BasketLine, menus: PreviewedMenus, sections: ProductComboSection[] = []): BasketPreviewLine {
  const { oldProductsById, newProductsById } = menus
  const unpriced = { ...createUnpricedLine(line), oldTotal: 0 }
  const isStillSold = !!newProductsById[line.productId]
  const menu = isStillSold ? newProductsById : oldProductsById
  const product = menu[line.productId]
  if (!product) return unpriced

  const soldId = getSoldId(line)
  const sold = menu[soldId]
  if (!sold) return { ...unpriced, ...getBaseFacts(product) }
  const before = oldProductsById[soldId]
  const chosen = previewComboChoices(line.variationId ? [] : sections, menus)
  const { quantity } = line
  const prices = getPrices(sold, quantity)
  return {
    ...unpriced,
    ...getBaseFacts(product),
    ...prices,
    total: prices.total + chosen.total * quantity,
    oldTotal: before ? (before.price + chosen.oldTotal) * quantity : 0,
    inMenu: isStillSold && sold.inStock !== false && chosen.inMenu,
  }
}

export const findLineItemsForBasketPreview = (
  lines: BasketLine[] | undefined,
  menus: PreviewedMenus,
  comboSections?: LineComboSections,
) => (lines ?? []).map(line => previewLine(line, menus, comboSections?.[line.id]))

export const notInMenuFilter = (lines: BasketPreviewLine[]) => lines.filter(({ inMenu }) => !inMenu)

export const priceChangedFilter = (lines: BasketPreviewLine[]) =>
  lines.filter(({ total, oldTotal }) => oldTotal !== 0 && oldTotal !== total)

/** Whether the customer must see the changes before they are made. */
export const showBasketPreviewCheck = (notInMenu: BasketPreviewLine[], priceChanged: BasketPreviewLine[]) =>
  notInMenu.length > 0 || priceChanged.length > 0
