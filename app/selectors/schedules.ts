import { translate } from '../i18n/translate'
import type { RootState } from '../state/rootReducer'
import type { WeeklyWindow } from '../types/catalogue'
import type { Locale } from '../types/languages'
import { MINUTE } from '../utils/durations'
import { isAvailableNow, isComboAvailableNow } from '../utils/menuWindows'
import { getProductAvailability } from '../utils/weeklySchedule'
import { chooseProductById, getAllProductsById, getBranchProductsById, isProductInStock } from './catalogue'
import { getCountry } from './countries'
import { createSelector } from './createSelector'
import { isMenusPerBranchSupported } from './orderFlow'

const pickWindows = (schedule: WeeklyWindow[] | null | undefined, country: string | undefined) =>
  (schedule ?? []).filter(({ countryCode }) => countryCode === country)

const areOpen = (windows: WeeklyWindow[]) => windows.length === 0 || isAvailableNow(windows)

/** When the product is sold in the chosen country; without windows always. */
const getWeeklyWindows = createSelector(
  [(state: RootState, productId: number) => getAllProductsById(state)[productId]?.schedule, getCountry],
  pickWindows,
)

const isOnSale = (state: RootState, productId: number) => areOpen(getWeeklyWindows(state, productId))

/** Those of the products (or variations) that can't be ordered now. */
export function getUnavailableProductsById(state: RootState, productIds: number[]) {
  const menu = getBranchProductsById(state)
  const hasOwnMenu = isMenusPerBranchSupported(state)
  return productIds.filter(id => {
    const product = menu[id]
    return (
      !isOnSale(state, id) ||
      isComboAvailableNow(product?.oneTimeSchedule) === false ||
      (hasOwnMenu && (!product || product.inStock === false))
    )
  })
}

/** Neither sold out nor off sale. */
export const canBeOrdered = (state: RootState, productId: number) =>
  isProductInStock(state, productId) && getUnavailableProductsById(state, [productId]).length === 0

export function getIsProductsNotInBranchMenu(state: RootState, productIds: number[]) {
  const menu = getBranchProductsById(state)
  return productIds.some(id => !menu[id])
}

export const getDynamicHeroComboSchedule = (state: RootState, productId: number | undefined) =>
  productId === undefined ? undefined : chooseProductById(state)[productId]?.oneTimeSchedule

/** What the menu says of a product that is off sale now; two empty lists for any other. */
export const getProductSchedule = createSelector(
  [
    (state: RootState, productId: number, locale: Locale) =>
      isOnSale(state, productId) ? undefined : getProductAvailability(getWeeklyWindows(state, productId), locale),
    (_state: RootState, _productId: number, locale: Locale) => locale,
  ],
  (week, locale): { upcomingAvailability: string[]; upcomingSchedule: string[] } => {
    if (!week) return { upcomingAvailability: [], upcomingSchedule: [] }
    const unavailable = [translate('homeScreen.menuAvailability.unavailable', { locale })]
    return { upcomingAvailability: week.length > 0 ? week : unavailable, upcomingSchedule: unavailable }
  },
)

/** Why a dish of the menu can't be had now: it is sold at other hours, or it ran out. */
export type Obstacle = 'offSale' | 'soldOut'

/** By product. Hundreds of tiles share the answer, which changes with the menu and with the minute. */
export const getObstacles = createSelector(
  [getAllProductsById, chooseProductById, getCountry, () => Math.floor(Date.now() / MINUTE)],
  (products, menu, country) => {
    const obstacles: Partial<Record<number, Obstacle>> = {}
    for (const { id, inStock } of Object.values(menu)) if (inStock === false) obstacles[id] = 'soldOut'
    for (const { id, schedule } of Object.values(products)) {
      if (schedule && !areOpen(pickWindows(schedule, country))) obstacles[id] = 'offSale'
    }
    return obstacles
  },
)
