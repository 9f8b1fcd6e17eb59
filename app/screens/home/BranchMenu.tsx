import { useNavigation } from '@react-navigation/native'
import type { StackNavigationProp } from '@react-navigation/stack'
import { useCallback, useMemo } from 'react'
import { useSelector } from 'react-redux'
import { useCartRead } from '../../hooks/useCartRead'
import { getSelectedFilter } from '../../selectors/configuration'
import { getBranchMenuItemsByCurrentFilterCategory, getComboProducts, getCustomMenuItems } from '../../selectors/menus'
import type { Product } from '../../types/catalogue'
import type { RootRoutes } from '../../types/routes'
import { ALL_FILTER, COMBOS } from '../../utils/catalogue'
import { CondenseGridLayout } from './CondenseGridLayout'
import { DynamicPaginatedScrollView } from './DynamicPaginatedScrollView'
import { MenuSpinner } from './MenuSpinner'
import { useLastFilled } from './useLastFilled'
import { useSteadyPlaces } from './useSteadyPlaces'

/** What a branch or a delivery area sells, as a mosaic. */
export function BranchMenu({ onOrderFlowPress }: { onOrderFlowPress: () => void }) {
  const navigation = useNavigation<StackNavigationProp<RootRoutes>>()
  const filter = useSelector(getSelectedFilter)
  const isMenuEmpty = useCartRead(getCustomMenuItems).length === 0
  const combos = useCartRead(getComboProducts)
  const dishes = useCartRead(getBranchMenuItemsByCurrentFilterCategory)
  const entries = useSteadyPlaces(useLastFilled(filter === COMBOS ? combos : dishes), navigation.isFocused())
  const tiles = useMemo(
    () => CondenseGridLayout.createFromMenuItems(entries, filter !== ALL_FILTER).items,
    [entries, filter],
  )
  const openItem = useCallback(({ id }: Product) => navigation.navigate('Item', { productId: id }), [navigation])

  if (isMenuEmpty) return <MenuSpinner />
  return <DynamicPaginatedScrollView data={tiles} onItemPress={openItem} onOrderFlowPress={onOrderFlowPress} />
}
