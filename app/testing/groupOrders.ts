import type { CartItem, GroupCart, IndividualBasket } from '../types/groupOrders'

/** An item of a shared cart; a test names only what it is about. */
export const makeCartItem = (fields: Partial<CartItem> = {}): CartItem => ({
  id: 1,
  clientId: `client-${fields.id ?? 1}`,
  quantity: 1,
  total: 1000,
  product: { id: 101, name: 'Burger', price: 1000 },
  choices: [],
  comboChoices: [],
  ...fields,
})

export const makeMemberBasket = (userId: number, items: CartItem[] = []): IndividualBasket => ({
  id: userId + 300,
  cartId: 701,
  userId,
  userFirstName: `User ${userId}`,
  userLastName: '',
  status: 'in_progress',
  items,
})

/** A group order that 501 hosts. */
export const makeGroupCart = (fields: Partial<GroupCart> = {}): GroupCart => ({
  id: 701,
  nonSequentialId: 'k3f9q',
  ownerId: 501,
  status: 'in_progress',
  groupOrder: true,
  deliveryMethod: 'pickup',
  branchId: 11,
  baskets: [makeMemberBasket(501)],
  ...fields,
})
