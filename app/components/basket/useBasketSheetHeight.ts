import { useSelector } from 'react-redux'
import { useIsGroupOrderActive } from '../../api/activeCart'
import { hasBasket } from '../../selectors/basket'
import { screenHeight, SNAP_BOTTOM } from '../../utils/layoutSizes'

/** How much of the menu's foot the closed basket covers, in points; 0 where there is none. */
export function useBasketSheetHeight() {
  const isGroupOrderActive = useIsGroupOrderActive()
  return useSelector(hasBasket) || isGroupOrderActive ? screenHeight - SNAP_BOTTOM : 0
}
