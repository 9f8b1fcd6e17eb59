import { memo, useCallback, useEffect, useMemo, useState, type Ref } from 'react'
import { useSelector, useStore } from 'react-redux'
import { hadFirstSight } from '../../../platform/firstSight'
import { navigate } from '../../../platform/navigation'
import { getIfProductsLoading } from '../../../selectors/catalogue'
import {
  getComboProducts,
  getMenuItemsByCurrentFilterCategory,
  getSelectedFilter,
  isMenuEmpty,
} from '../../../selectors/menus'
import type { RootState } from '../../../state/rootReducer'
import type { Product } from '../../../types/catalogue'
import { ALL_FILTER, COMBOS } from '../../../utils/catalogue'
import { EmptyMenu } from './EmptyMenu'
import { layOutRows } from './layOutRows'
import { MenuTiles, type MenuTilesControls } from './MenuTiles'
import { useLastFilled } from './useLastFilled'

type Props = { ref: Ref<MenuTilesControls> }

/** What the whole country sells, in rows: for channels without a menu of their own. */
export const GeneralMenu = memo(function GeneralMenu({ ref }: Props) {
  const store = useStore<RootState>()
  const filter = useSelector(getSelectedFilter)
  const isEmpty = useSelector(isMenuEmpty)
  const combos = useSelector(getComboProducts)
  const dishes = useSelector(getMenuItemsByCurrentFilterCategory)
  const entries = filter === COMBOS && combos.length > 0 ? combos : dishes
  const count = useTileCount(filter)
  const tiles = useLastFilled(
    useMemo(() => layOutRows(entries.slice(0, count), filter !== ALL_FILTER), [entries, count, filter]),
  )

  const openItem = useCallback(
    ({ id }: Product) => {
      // Its page needs the whole catalogue.
      if (!getIfProductsLoading(store.getState())) navigate('Item', { productId: id })
    },
    [store],
  )

  return isEmpty ? <EmptyMenu /> : <MenuTiles ref={ref} tiles={tiles} onItemPress={openItem} />
})

const FIRST_TILES = 15

/** Of a long list the tiles in sight come first, the others a moment later. */
function useTileCount(filter: string) {
  // In another channel the customer stays where they are, which may be deep in the list.
  const [completeFilter, setCompleteFilter] = useState(() => (hadFirstSight() ? filter : undefined))
  useEffect(() => {
    const timer = setTimeout(() => setCompleteFilter(filter), 50)
    return () => clearTimeout(timer)
  }, [filter])
  const isLong = filter === ALL_FILTER || filter === COMBOS
  return isLong && filter !== completeFilter ? FIRST_TILES : undefined
}
