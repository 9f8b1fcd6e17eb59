/*
 * Chooses combos or dishes by the selected filter, sends them through useSteadyPlaces, packs them
 * into pixel tiles and hands those to MenuTiles. While the store calls the menu empty, EmptyMenu
 * stands there instead. The caller's ref goes straight on to MenuTiles, which fills it with
 * showFrom.
 */
import { useIsFocused } from '@react-navigation/native'
import { memo, useMemo, type Ref } from 'react'
import { useSelector } from 'react-redux'
import { navigate } from '../../../platform/navigation'
import {
  getBranchMenuItemsByCurrentFilterCategory,
  getComboProducts,
  getSelectedFilter,
  isMenuEmpty,
} from '../../../selectors/menus'
import type { Product } from '../../../types/catalogue'
import { ALL_FILTER, COMBOS } from '../../../utils/catalogue'
import { CondenseGridLayout } from './CondenseGridLayout'
import { EmptyMenu } from './EmptyMenu'
import { MenuTiles, type MenuTilesControls } from './MenuTiles'
import { useLastFilled } from './useLastFilled'
import { useSteadyPlaces } from './useSteadyPlaces'

/** What a branch or a delivery area sells, as a mosaic. */
export const BranchMenu = memo(function BranchMenu({ ref }: { ref: Ref<MenuTilesControls> }) {
  const filter = useSelector(getSelectedFilter)
  const isEmpty = useSelector(isMenuEmpty)
  const combos = useSelector(getComboProducts)
  const dishes = useSelector(getBranchMenuItemsByCurrentFilterCategory)
  const entries = useSteadyPlaces(filter === COMBOS ? combos : dishes, filter, useIsFocused())
  const tiles = useLastFilled(
    useMemo(() => CondenseGridLayout.createFromMenuItems(entries, filter !== ALL_FILTER).items, [entries, filter]),
  )

  // Chosen after all hooks have run, so that their order stays the same when the menu fills or
  // empties.
  return isEmpty ? <EmptyMenu /> : <MenuTiles ref={ref} tiles={tiles} onItemPress={openItem} />
})

/**
 * Outside the component it keeps one identity, so it never makes the memoised pages of MenuTiles
 * draw again.
 */
const openItem = ({ id }: Product) => navigate('Item', { productId: id })
