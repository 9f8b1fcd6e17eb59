/*
 * Builds what the app reads of a group cart. A cart is answered basket by basket and a basket item
 * by item, each priced for the place of the cart. Totals are worked out on each answer rather than
 * stored, so a changed price or a moved cart shows at the next read.
 */
import type { CartItem, GroupCart, IndividualBasket } from '../app/types/groupOrders'
import { productAnswer } from './answers'
import { findDeliveryArea } from './geography'
import { findChoice, findProduct, priceComboChoice, priceItem, type Place } from './pricing'
import type { Call } from './requests'
import type { StoredBasket, StoredCart } from './world'

/**
 * Pickup is priced by branch, other methods by the delivery area around the coordinates. If no
 * area is found the id is undefined, and the place names neither branch nor area.
 */
export function placeOf({ deliveryMethod, branchId, latitude, longitude }: StoredCart): Place {
  if (deliveryMethod === 'pickup') return { branchId }
  return { deliveryAreaId: findDeliveryArea({ latitude: latitude ?? 0, longitude: longitude ?? 0 })?.id }
}

/** Every field is there and none is null: the app drops a cart in which one is missing. */
export function itemAnswer(c: Call, item: StoredBasket['items'][number], place: Place): CartItem {
  const { world } = c.var
  // Both forms are needed: the answer has its texts in the caller's language, while receiptName is
  // taken from the stored product, where the names hold both languages.
  const stored = findProduct(world, item.productId)
  const product = productAnswer(c, stored, place)
  return {
    id: item.id,
    clientId: item.clientId,
    quantity: item.quantity,
    total: priceItem(world, item, place),
    product: {
      id: product.id,
      name: product.name,
      shortName: product.shortName,
      price: product.price,
      tarven_identifier: product.id,
      description: product.description,
      image: product.imageUrl,
      image_url: product.imageUrl,
      transparent_image_url: product.transparentImageUrl,
      calories: product.calories,
      allergen_information: product.allergenInformation,
    },
    choices: (item.choices ?? []).map(choice => ({ ...choice, receiptName: findChoice(stored, choice).name })),
    comboChoices: (item.comboChoices ?? []).map(choice => ({
      ...choice,
      total: priceComboChoice(world, choice, place),
      receiptName: findProduct(world, choice.productId).name,
    })),
  }
}

export const basketAnswer = (c: Call, cart: StoredCart, basket: StoredBasket): IndividualBasket => ({
  ...basket,
  items: basket.items.map(item => itemAnswer(c, item, placeOf(cart))),
})

export function cartAnswer(c: Call, cart: StoredCart): GroupCart {
  // Kept on the server: the rest of the stored cart goes out as it is, so a new internal field has
  // to be added here.
  const { memberIds, ended, fetches, ...fields } = cart
  return { ...fields, baskets: cart.baskets.map(basket => basketAnswer(c, cart, basket)) }
}
