import { weakMapMemoize } from '@reduxjs/toolkit'
import type { RootState } from '../state/rootReducer'
import type { HeroItem } from '../types/catalogue'
import { ALL_FILTER, COMBOS } from '../utils/catalogue'
import { markDiscountedItems } from '../utils/discounts'
import { filterMenuItems, isCombo } from '../utils/menus'
import { chooseProductById } from './catalogue'
import { isConfigured, isInternationalOrdersEnabled } from './configuration'
import { getCountry } from './countries'
import { createSelector } from './createSelector'
import { getShownDiscountableIds } from './discounts'
import { getDeliveryAreaId } from './location'
import { getIfDeliveryFlow, isMenusPerBranchSupported } from './orderFlow'

export const menuItemsSelector = (state: RootState) => state.menuItems

/** Of a branch or of a delivery area. */
export const getBranchMenuLoading = ({ menuItems }: RootState) =>
  menuItems.branchMenuLoading || menuItems.branchProductsLoading

// Its categories: the configuration brings them.

const noFilters: never[] = []

export const getFilters = (state: RootState) => state.configState.config.itemsFilters ?? noFilters
export const getSelectedFilter = (state: RootState) => state.configState.selectedFilter || ALL_FILTER

// The general menu.

const getGeneralMenu = (state: RootState) => state.menuItems.products

export const menuItemProductsSelector = createSelector([getGeneralMenu], menu => menu.map(({ product }) => product))

const getGeneralMenuIds = createSelector([getGeneralMenu], menu => new Set(menu.map(({ product }) => product.id)))

export const getProductAvailabileInMenu = (state: RootState, productId: number | undefined) =>
  productId !== undefined && getGeneralMenuIds(state).has(productId)

/** Gives a category of the menu by its name. */
export const getMenuItemsByFilter = createSelector(
  [getGeneralMenu],
  menu => (category: string) => filterMenuItems(menu, category),
)

/** The chosen category. Combos are sold only where the delivery area is known. */
export const getMenuItemsByCurrentFilterCategory = createSelector(
  [getGeneralMenu, getSelectedFilter, getDeliveryAreaId, getShownDiscountableIds],
  (menu, category, deliveryAreaId, discountableIds) => {
    const entries = filterMenuItems(menu, category)
    return markDiscountedItems(deliveryAreaId ? entries : entries.filter(entry => !isCombo(entry)), discountableIds)
  },
)

// The menu of the channel: its own where it has one, else the general one.

const getOwnMenu = (state: RootState) =>
  getIfDeliveryFlow(state) ? state.menuItems.deliveryAreaMenu : state.menuItems.branchMenu

export function getChannelMenu(state: RootState) {
  const own = getOwnMenu(state)
  return isMenusPerBranchSupported(state) && own.length > 0 ? own : getGeneralMenu(state)
}

/** Whether there is nothing to show on the home screen. */
export const isMenuEmpty = (state: RootState) => getChannelMenu(state).length === 0

/** With several countries nobody can ask for it before the phone has told where it is. */
export const isMenuWaitingForPosition = (state: RootState) =>
  isInternationalOrdersEnabled(state) && !getCountry(state) && state.locationState.isPositionAwaited

/** Whether it still comes. */
export const isMenuLoading = ({ menuItems }: RootState) => menuItems.productsLoading || menuItems.isMenuAwaited

export const getCustomMenuItems = createSelector([getChannelMenu, getShownDiscountableIds], markDiscountedItems)

export const getCustomMenuItemsWithoutCombo = createSelector([getCustomMenuItems], menu =>
  menu.filter(entry => !isCombo(entry)),
)

export const getComboProducts = createSelector([getCustomMenuItems], menu => menu.filter(isCombo))

export const getBranchMenuItemsByCurrentFilterCategory = createSelector(
  [getCustomMenuItemsWithoutCombo, getSelectedFilter],
  filterMenuItems,
)

/** Whether the chosen category holds nothing there. */
export const isCategoryEmpty = (state: RootState) =>
  (getSelectedFilter(state) === COMBOS ? getComboProducts(state) : getBranchMenuItemsByCurrentFilterCategory(state))
    .length === 0

// The carousel above it.

export const getHeroSectionList = (state: RootState) => state.menuItems.heroSectionList

/** What the channel's own menu sells, and all that isn't about a product. An empty menu leaves everything. */
export const getCustomMenuHeroSectionList = createSelector([getHeroSectionList, getOwnMenu], (heroItems, menu) => {
  if (menu.length === 0) return heroItems
  const ids = new Set(menu.map(({ product }) => product.id))
  return heroItems.filter(({ productId }) => !productId || ids.has(productId))
})

const noHeroItems: HeroItem[] = []

export const chooseHeroSectionList = (state: RootState) =>
  isMenusPerBranchSupported(state) ? getCustomMenuHeroSectionList(state) : noHeroItems

/** Before the first configuration nobody knows whether the channel has one. */
export const mayHaveHeroSection = (state: RootState) => isMenusPerBranchSupported(state) || !isConfigured(state)

export const isHeroSectionAwaited = (state: RootState) =>
  state.menuItems.isHeroSectionAwaited && mayHaveHeroSection(state)

/** The clock decides what is in the list, so that only the same entries can tell that it is the same list. */
const listHeroItems = weakMapMemoize((...heroItems: HeroItem[]) => heroItems)

/** Leaves out the combos whose time hasn't come or is over. */
export function heroSectionsWithComboTimeRemaining(state: RootState) {
  const products = chooseProductById(state)
  const now = Date.now()
  const isShown = ({ productId }: HeroItem) => {
    const window = productId ? products[productId]?.oneTimeSchedule : undefined
    return !window || (Date.parse(window.publishAt) < now && now < Date.parse(window.expiresAt))
  }
  return listHeroItems(...chooseHeroSectionList(state).filter(isShown))
}
