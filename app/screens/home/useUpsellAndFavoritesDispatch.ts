import { useEffect } from 'react'
import { useDispatch, useSelector, useStore } from 'react-redux'
import { getIfProductsLoading } from '../../selectors/catalogue'
import {
  getChannelMenu,
  getMenuItemsByCurrentFilterCategory,
  getSelectedFilter,
  isCategoryEmpty,
  menuItemsSelector,
} from '../../selectors/menus'
import { doListUpsellingProducts } from '../../state/catalogue'
import { doChangeFilter } from '../../state/configuration'
import { fetchFavoriteOrders } from '../../state/orders'
import type { RootState } from '../../state/rootReducer'
import { ALL_FILTER, COMBOS } from '../../utils/catalogue'

/** Each time the catalogue has been loaded, the menu starts again with its first category. */
export function useUpsellAndFavoritesDispatch({ filter }: { filter: string }) {
  const dispatch = useDispatch()
  const store = useStore<RootState>()
  const isLoading = useSelector(getIfProductsLoading)
  const hasMenu = useSelector((state: RootState) => menuItemsSelector(state).products.length > 0)

  // On a slow line the menu comes after the catalogue.
  useEffect(() => {
    if (isLoading || getMenuItemsByCurrentFilterCategory(store.getState()).length === 0) return
    dispatch(doChangeFilter(filter))
    // eslint-disable-next-line react-hooks/exhaustive-deps -- once for each load
  }, [isLoading, hasMenu])

  // Another place may not sell the chosen category: the dishes of the last one would stay in sight. Another country may
  // have no chip for the combos, and nothing would say that there is more.
  const menu = useSelector(getChannelMenu)
  useEffect(() => {
    const state = store.getState()
    const isWithoutChip = filter === ALL_FILTER && getSelectedFilter(state) === COMBOS
    if (menu.length > 0 && (isWithoutChip || isCategoryEmpty(state))) dispatch(doChangeFilter(filter))
    // eslint-disable-next-line react-hooks/exhaustive-deps -- once for each menu and country
  }, [menu, filter])

  useEffect(() => {
    dispatch(doListUpsellingProducts())
    dispatch(fetchFavoriteOrders())
  }, [dispatch, isLoading])
}
