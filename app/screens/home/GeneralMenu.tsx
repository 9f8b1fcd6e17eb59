import { useCallback, useEffect, useMemo, useState } from 'react'
import { Pressable, StyleSheet } from 'react-native'
import { useDispatch, useSelector, useStore } from 'react-redux'
import { useTranslateText } from '../../contexts/locale'
import { useCartRead } from '../../hooks/useCartRead'
import { navigate } from '../../platform/navigation'
import { getIfProductsLoading } from '../../selectors/catalogue'
import { getSelectedFilter } from '../../selectors/configuration'
import { getComboProducts, getMenuItemsByCurrentFilterCategory, menuItemsSelector } from '../../selectors/menus'
import type { RootState } from '../../state/rootReducer'
import { startupProcess } from '../../state/session'
import type { Product } from '../../types/catalogue'
import { ALL_FILTER, COMBOS } from '../../utils/catalogue'
import { DynamicPaginatedScrollView } from './DynamicPaginatedScrollView'
import { layOutRows } from './layOutRows'
import { MenuSpinner } from './MenuSpinner'
import { useLastFilled } from './useLastFilled'

type Props = { onOrderFlowPress: () => void }

/** What the whole country sells, in rows: for channels without a menu of their own. */
export function GeneralMenu({ onOrderFlowPress }: Props) {
  const { t } = useTranslateText()
  const dispatch = useDispatch()
  const isEmpty = useSelector((state: RootState) => menuItemsSelector(state).products.length === 0)
  const isLoading = useSelector((state: RootState) => menuItemsSelector(state).productsLoading)

  if (!isEmpty) return <Rows onOrderFlowPress={onOrderFlowPress} />
  if (isLoading) return <MenuSpinner />
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={t('labels.loadMenu')}
      style={styles.retry}
      onPress={() => dispatch(startupProcess({ isRefetch: true }))}
    />
  )
}

function Rows({ onOrderFlowPress }: Props) {
  const store = useStore<RootState>()
  const filter = useSelector(getSelectedFilter)
  const combos = useCartRead(getComboProducts)
  const dishes = useCartRead(getMenuItemsByCurrentFilterCategory)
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

  return <DynamicPaginatedScrollView data={tiles} onItemPress={openItem} onOrderFlowPress={onOrderFlowPress} />
}

const FIRST_TILES = 15

/** Of a long list the tiles in sight come first, the others a moment later. */
function useTileCount(filter: string) {
  const [completeFilter, setCompleteFilter] = useState<string>()
  useEffect(() => {
    const timer = setTimeout(() => setCompleteFilter(filter), 50)
    return () => clearTimeout(timer)
  }, [filter])
  const isLong = filter === ALL_FILTER || filter === COMBOS
  return isLong && filter !== completeFilter ? FIRST_TILES : undefined
}

const styles = StyleSheet.create({ retry: { flex: 1 } })
