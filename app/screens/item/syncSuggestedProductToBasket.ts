import type { Dispatch } from '@reduxjs/toolkit'
import { trackProductUpsellingButtonClicked } from '../../state/analytics'
import { addToBasketAsync, deleteBasket, editBasketAsync } from '../../state/basket'
import type { UserLineItem } from '../../types/basket'
import type { Product } from '../../types/catalogue'
import { createBasketPayload } from '../../utils/basketPayload'

/** Told once in each run of the app. */
let isTracked = false

/** Makes the basket hold as many of a suggested product as the customer chose on the item page. */
export function syncSuggestedProductToBasket(
  { quantity, ...item }: Product & { quantity: number },
  lines: UserLineItem[],
  dispatch: Dispatch,
) {
  const line = lines.find(({ productId }) => Number(productId) === item.id)
  if (quantity === (line?.quantity ?? 0)) return
  if (!line && !isTracked) {
    isTracked = true
    dispatch(trackProductUpsellingButtonClicked())
  }
  const payload = createBasketPayload({ item, quantity, variationId: line?.variationId })
    .setLineItemId(line?.id)
    .build()
  if (quantity === 0) dispatch(deleteBasket({ lineId: payload.lineId }))
  else dispatch(line ? editBasketAsync(payload) : addToBasketAsync(payload))
}
