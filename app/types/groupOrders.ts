import type { Allergens } from './catalogue'
import type { Names } from './languages'

export type CartStatus = 'in_progress' | 'confirmed'

/** The kitchen's estimate for a cart before ordering, in minutes. */
export type CartEpt = {
  orderType: 'normal' | 'super_bulk'
  waitingTimeSuperBulk?: number
  waitingTimeStart?: number
  waitingTimeEnd?: number
}

export type CartItemProduct = {
  id: number
  name: string
  shortName?: string
  price: number
  tarven_identifier?: number
  description?: string
  image?: string
  image_url?: string
  transparent_image_url?: string
  calories?: number
  allergen_information?: Allergens
}

export type CartItem = {
  id: number
  /** A random UUID made by the app. */
  clientId: string
  quantity: number
  /** Options, add-ons and quantity included. */
  total: number
  product: CartItemProduct
  choices: { optionId: number; choiceId: number; receiptName?: Partial<Names> }[]
  /** Price and name are the server's: an item that was just added lacks them. */
  comboChoices: { productId: number; quantity: number; isUpselling: boolean; total?: number; receiptName?: Names }[]
}

/** One member's part of a shared cart. */
export type IndividualBasket = {
  id: number
  cartId: number
  userId: number
  userFirstName: string
  userLastName: string
  guestName?: string
  /** "confirmed" when the member is done. */
  status: CartStatus
  items: CartItem[]
}

/** A shared cart on the server. */
export type GroupCart = {
  id: number
  /** The code in invitation links. */
  nonSequentialId: string
  /** The host. */
  ownerId: number
  status: CartStatus
  /** False for a cart that was made only to get a kitchen estimate. */
  groupOrder: boolean
  deliveryMethod: 'pickup' | 'home_delivery'
  branchId?: number
  latitude?: number
  longitude?: number
  /** Absent until the kitchen has answered. */
  cartEpt?: CartEpt
  /** Newest first, the host's last. */
  baskets: IndividualBasket[]
}

/** The channel of a shared cart: what a new one is made with, and what every member's app follows. */
export type GroupDeliveryOptions = Pick<GroupCart, 'deliveryMethod' | 'branchId' | 'latitude' | 'longitude'>
