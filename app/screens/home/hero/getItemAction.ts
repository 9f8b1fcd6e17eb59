/*
 * Turns a carousel entry into the function to run when it is pressed, or into undefined when there
 * is nothing to do. The type alone doesn't decide: each branch also needs its own field, so an
 * entry that lacks it falls through to undefined.
 */
import type { Dispatch } from '@reduxjs/toolkit'
import { openLink } from '../../../platform/links'
import { navigate } from '../../../platform/navigation'
import { dynamicHeroItemClicked } from '../../../state/analytics'
import { setFilterFromHeroSection } from '../../../state/menus'
import type { HeroItem } from '../../../types/catalogue'
import { HERO_SECTION_TYPE } from '../../../utils/catalogue'

/** What a press on an entry of the carousel does; nothing for a mere picture. */
export function getItemAction(
  { id, type, productId, label, url, categories }: HeroItem,
  dispatch: Dispatch,
): (() => void) | undefined {
  // Checked by typeof and not by truth, so that a product id of 0 would still open.
  if (type === HERO_SECTION_TYPE.MENU_ITEM && typeof productId === 'number') {
    return () => {
      const categoriesId = categories?.map(category => category.id)
      dispatch(dynamicHeroItemClicked({ heroId: id, productId, categoriesId }))
      navigate('Item', { productId, isDynamicHero: true, categoriesId })
    }
  }
  if (type === HERO_SECTION_TYPE.LABEL && label) return () => void dispatch(setFilterFromHeroSection(label))
  if (type === HERO_SECTION_TYPE.URL && url) return () => void openLink(url)
}
