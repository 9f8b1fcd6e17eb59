import type { CartItem, GroupCart } from '../types/groupOrders'

type ItemsChange = (items: CartItem[]) => CartItem[]

/** A change that a member sees before the server has it. Made a second time, `apply` changes nothing more. */
export type PendingChange = { basketId: number; apply: ItemsChange; undo: ItemsChange }

/** Oldest first. */
export const pendingChanges = new Set<PendingChange>()

const applyTo = (carts: GroupCart[], { basketId, apply }: PendingChange) =>
  carts.map(cart => ({
    ...cart,
    baskets: cart.baskets.map(basket => (basket.id === basketId ? { ...basket, items: apply(basket.items) } : basket)),
  }))

/** A list that is read while changes are on their way must not take them away again. */
export const withPendingChanges = (carts: GroupCart[]) => [...pendingChanges].reduce(applyTo, carts)
