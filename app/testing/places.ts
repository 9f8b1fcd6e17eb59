import { addToBasket } from '../state/basket'
import { doSetProducts } from '../state/catalogue'
import { doSetConfig } from '../state/configuration'
import { doAddLocation } from '../state/location'
import type { FeatureFlags } from '../types/configuration'
import type { Coordinates, SavedDeliveryLocation } from '../types/location'
import { makeProduct } from './catalogue'

// Places of the practice server. Branch 12 and the area of Jeddah have menus of their own.

export const atOlaya: Coordinates = { latitude: 24.7095634, longitude: 46.6732543 }
export const inRiyadh: Coordinates = { latitude: 24.714, longitude: 46.6732543 }
export const inJeddah: Coordinates = { latitude: 21.5433, longitude: 39.1728 }
export const inTheDesert: Coordinates = { latitude: 23, longitude: 43 }

/** A place that the customer has saved. */
export const savedHome: SavedDeliveryLocation = {
  ...inRiyadh,
  id: 71,
  name: 'Home',
  buildingInfo: 'Villa 12',
  additionalInfo: 'Ring',
  floorNumber: 3,
  apartmentNumber: '7B',
}

/** The phone has told where it is. */
export const standAt = (place: Coordinates) => doAddLocation({ ...place, accuracy: 10 })

const products = [
  makeProduct({ id: 101, price: 1500 }),
  // Not sold at branch 12.
  makeProduct({ id: 110, price: 2300 }),
]

/** An app that has its menu, and in the basket one line of each product. */
export const withBasket = (featureFlags: FeatureFlags = {}) => [
  doSetConfig({ featureFlags: { deliveryAreaMenu: true, ...featureFlags } }),
  doSetProducts(products),
  ...products.map((item, index) => addToBasket({ id: index + 1, item, quantity: 1 })),
]
