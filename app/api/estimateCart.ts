import { hashKey, queryOptions, skipToken, useMutation } from '@tanstack/react-query'
import { createUuid } from '../platform/uuid'
import type { UserLineItem } from '../types/basket'
import type { GroupCart, GroupDeliveryOptions } from '../types/groupOrders'
import { getOptionsForOrder } from '../utils/itemOptions'
import { getIsGroupOrderActive } from './cachedCarts'
import { followSession } from './followSession'
import { createCart, getCart, type NewCart } from './groupCarts'
import { QUERY_KEYS, queryClient } from './queryClient'

/** A cart that no group shares: the kitchen looks at it and says how long the order would take. */
export const makeEstimateCart = (lines: UserLineItem[], cart: GroupDeliveryOptions): NewCart => ({
  cart: { ...cart, groupOrder: false },
  items: lines.map(({ productId, quantity, selectedLineOptions, comboChoices }) => ({
    productId: Number(productId),
    quantity,
    clientId: createUuid(),
    choices: getOptionsForOrder(selectedLineOptions.flatMap(({ options }) => options)),
    comboChoices: comboChoices.map(choice => ({
      productId: choice.productId,
      quantity: choice.quantity,
      isUpselling: false,
    })),
  })),
})

/** Gives the function that makes such a cart. Without an estimate the customer can order all the same: no failure shows. */
export function useCreateCartFromLineItems() {
  const { mutateAsync } = useMutation({ mutationKey: [QUERY_KEYS.CREATE_CART], mutationFn: createCart })
  return async (lines: UserLineItem[], cart: GroupDeliveryOptions) => {
    // The kitchen looks at the cart that the group shares.
    if (getIsGroupOrderActive()) return undefined
    const isSameCustomer = followSession()
    const estimate = await mutateAsync(makeEstimateCart(lines, cart)).catch(() => undefined)
    return isSameCustomer() ? estimate : undefined
  }
}

/** The cart while its estimate is awaited. */
export const estimateQuery = (cartId: number | undefined) =>
  queryOptions({
    queryKey: [QUERY_KEYS.GET_CART_WITH_TIMEOUT, cartId],
    queryFn: cartId === undefined ? skipToken : ({ signal }) => getCart(cartId, signal),
  })

/** Tells of every look at the cart that has ended, also of one that failed. */
export function onEstimateAsked(cartId: number, listener: (cart: GroupCart | undefined) => void) {
  const { queryKey } = estimateQuery(cartId)
  return queryClient.getQueryCache().subscribe(event => {
    if (event.query.queryHash !== hashKey(queryKey) || event.type !== 'updated') return
    if (['success', 'error'].includes(event.action.type)) listener(queryClient.getQueryData(queryKey))
  })
}
