import { appTexts } from './ar/app'
import { basketTexts } from './ar/basket'
import { carsTexts } from './ar/cars'
import { catalogueTexts } from './ar/catalogue'
import { checkoutTexts } from './ar/checkout'
import { favoritesTexts } from './ar/favorites'
import { labelTexts } from './ar/labels'
import { locationTexts } from './ar/location'
import { ordersTexts } from './ar/orders'
import { ratingsTexts } from './ar/ratings'
import { scannerTexts } from './ar/scanner'
import { sessionTexts } from './ar/session'
import type { en } from './en'

export const ar: typeof en = {
  ...appTexts,
  ...basketTexts,
  ...catalogueTexts,
  ...favoritesTexts,
  ...locationTexts,
  ...ordersTexts,
  ...ratingsTexts,
  ...checkoutTexts,
  ...sessionTexts,
  ...carsTexts,
  ...scannerTexts,
  ...labelTexts,
}
