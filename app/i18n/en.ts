import { appTexts } from './en/app'
import { basketTexts } from './en/basket'
import { carsTexts } from './en/cars'
import { catalogueTexts } from './en/catalogue'
import { checkoutTexts } from './en/checkout'
import { favoritesTexts } from './en/favorites'
import { labelTexts } from './en/labels'
import { locationTexts } from './en/location'
import { ordersTexts } from './en/orders'
import { ratingsTexts } from './en/ratings'
import { scannerTexts } from './en/scanner'
import { sessionTexts } from './en/session'

export const en = {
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
