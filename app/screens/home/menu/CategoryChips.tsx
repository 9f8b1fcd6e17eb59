/*
 * Builds the row of category buttons from the store and writes the pressed category back to it. At
 * most one entry of the app's own goes before the server's filters, and the names come from the
 * entry, then from a translation, then from the bare category.
 */
import { memo } from 'react'
import { useDispatch, useSelector } from 'react-redux'
import { FilterButtons } from '../../../components/FilterButtons'
import { useTranslateText } from '../../../contexts/locale'
import { getNameIn } from '../../../i18n/names'
import type { TextKey } from '../../../i18n/translate'
import { getChosenCountry } from '../../../selectors/countries'
import { getComboProducts, getFilters, getSelectedFilter } from '../../../selectors/menus'
import { doChangeFilter } from '../../../state/configuration'
import { setFilterFromHeroSection } from '../../../state/menus'
import type { ItemsFilter } from '../../../types/catalogue'
import { ALL_FILTER, COMBOS } from '../../../utils/catalogue'
import { DEFAULT_COUNTRY } from '../../../utils/countries'

const ownNames: Readonly<Record<string, TextKey>> = {
  [COMBOS]: 'favoritesScreen.combos',
  [ALL_FILTER]: 'homeScreen.all',
}

/** The server's categories, and what the country puts before them. */
export const CategoryChips = memo(function CategoryChips() {
  const dispatch = useDispatch()
  const { t, locale } = useTranslateText()
  const filters = useSelector(getFilters)
  const selected = useSelector(getSelectedFilter)
  const { firstCategory } = useSelector(getChosenCountry) ?? DEFAULT_COUNTRY
  const hasCombos = useSelector(getComboProducts).length > 0
  // These carry no name, so getName finds their text in ownNames. A country that begins with
  // ALL_FILTER gets no combos entry here, even when there are combos.
  const own = firstCategory === ALL_FILTER ? [{ category: ALL_FILTER }] : hasCombos ? [{ category: COMBOS }] : []

  function getName({ name, category }: ItemsFilter) {
    const ownName = ownNames[category]
    // An empty name counts as a missing one, hence || and not ??.
    return getNameIn(name, locale) || (ownName ? t(ownName) : category)
  }

  function select(category: string) {
    // A second press on the chosen category dispatches nothing.
    if (category === selected) return
    dispatch(doChangeFilter(category))
    dispatch(setFilterFromHeroSection(category))
  }

  return <FilterButtons filters={[...own, ...filters]} getName={getName} onPress={select} selectedCategory={selected} />
})
