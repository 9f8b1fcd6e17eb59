import { useIsFocused } from '@react-navigation/native'
import { useMemo } from 'react'
import { useSelector } from 'react-redux'
import { useCartRead } from '../../hooks/useCartRead'
import { navigate } from '../../platform/navigation'
import { getSelectedFilter } from '../../selectors/configuration'
import { getBranchMenuItemsByCurrentFilterCategory, getComboProducts, isMenuEmpty } from '../../selectors/menus'
import type { Product } from '../../types/catalogue'
import { ALL_FILTER, COMBOS } from '../../utils/catalogue'
import { CondenseGridLayout } from './CondenseGridLayout'
import { DynamicPaginatedScrollView } from './DynamicPaginatedScrollView'
import { MenuSpinner } from './MenuSpinner'
import { useLastFilled } from './useLastFilled'
import { useSteadyPlaces } from './useSteadyPlaces'

/** What a branch or a delivery area sells, as a mosaic. */
export function BranchMenu({ onOrderFlowPress }: { onOrderFlowPress: () => void }) {
  const filter = useSelector(getSelectedFilter)
  const isEmpty = useSelector(isMenuEmpty)
  const combos = useCartRead(getComboProducts)
  const dishes = useCartRead(getBranchMenuItemsByCurrentFilterCategory)
  const entries = useSteadyPlaces(filter === COMBOS ? combos : dishes, useIsFocused())
  const tiles = useLastFilled(
    useMemo(() => CondenseGridLayout.createFromMenuItems(entries, filter !== ALL_FILTER).items, [entries, filter]),
  )

  if (isEmpty) return <MenuSpinner />
  return <DynamicPaginatedScrollView data={tiles} onItemPress={openItem} onOrderFlowPress={onOrderFlowPress} />
}

const openItem = ({ id }: Product) => navigate('Item', { productId: id })
