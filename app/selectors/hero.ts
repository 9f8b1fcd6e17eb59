import { weakMapMemoize } from '@reduxjs/toolkit'
import type { RootState } from '../state/rootReducer'
import type { HeroItem } from '../types/catalogue'
import { chooseProductById } from './catalogue'
import { isConfigured } from './configuration'
import { createSelector } from './createSelector'
import { getOwnMenu } from './menus'
import { isMenusPerBranchSupported } from './orderFlow'

// The carousel above the menu.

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
