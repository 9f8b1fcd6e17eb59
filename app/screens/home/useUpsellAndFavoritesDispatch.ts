import { useEffect, useEffectEvent } from 'react'
import { useDispatch, useSelector, useStore } from 'react-redux'
import { getIfProductsLoading } from '../../selectors/catalogue'
import { getMenuItemsByCurrentFilterCategory } from '../../selectors/menus'
import { validateBasket } from '../../state/basket'
import { doListUpsellingProducts } from '../../state/catalogue'
import { doChangeFilter } from '../../state/configuration'
import { fetchFavoriteOrders } from '../../state/orders'
import type { RootState } from '../../state/rootReducer'

/** Each time the catalogue has been loaded, the menu starts again with its first category and the basket is checked. */
export function useUpsellAndFavoritesDispatch({ filter }: { filter: string }) {
  const dispatch = useDispatch()
  const store = useStore<RootState>()
  const isLoading = useSelector(getIfProductsLoading)

  const bringUpToDate = useEffectEvent(() => {
    if (!isLoading) {
      if (getMenuItemsByCurrentFilterCategory(store.getState()).length > 0) dispatch(doChangeFilter(filter))
      dispatch(validateBasket())
    }
    dispatch(doListUpsellingProducts())
    dispatch(fetchFavoriteOrders())
  })
  useEffect(() => bringUpToDate(), [isLoading])
}
