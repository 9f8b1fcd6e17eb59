import { getCachedCurrentCart } from '../api/cachedCarts'
import type { CartItem } from '../types/groupOrders'
import {
  findLineItemsForBasketPreview,
  notInMenuFilter,
  priceChangedFilter,
  showBasketPreviewCheck,
  type PreviewedMenus,
} from '../utils/basketPreview'
import { chooseBasketPreviewProductsByIds } from './basketPreview'
import { createSelector } from './createSelector'

// The same as basketPreview.ts for the items of a shared cart. Their choices are not looked at.

const previewCartItems = (items: CartItem[], menus: PreviewedMenus) =>
  findLineItemsForBasketPreview(
    items.map(({ id, product, quantity }) => ({ id, productId: product.id, quantity })),
    menus,
  )

export const shouldShowGroupOrderBasketPreview = createSelector(
  [getCachedCurrentCart, chooseBasketPreviewProductsByIds],
  (cart, menus) => {
    const lines = previewCartItems(cart?.baskets.flatMap(({ items }) => items) ?? [], menus)
    return showBasketPreviewCheck(notInMenuFilter(lines), priceChangedFilter(lines))
  },
)
