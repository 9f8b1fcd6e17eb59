import { useSelector } from 'react-redux'
import { useIsGroupOrderActive } from '../../api/activeCart'
import { lineItemsSelector } from '../../selectors/basket'
import { getOrdersAtHand } from '../../selectors/orders'
import type { RootState } from '../../state/rootReducer'
import { screenHeight, SNAP_BOTTOM } from '../../utils/layoutSizes'

const hasOrdersAtHand = (state: RootState) => getOrdersAtHand(state).length > 0
const hasBasket = (state: RootState) => lineItemsSelector(state).length > 0

/** The last tiles can be scrolled above what lies over the menu: the cards of running orders, and the basket. */
export function useBottomSpace() {
  const isGroupOrderActive = useIsGroupOrderActive()
  const isSheetUp = useSelector(hasBasket) || isGroupOrderActive
  return (useSelector(hasOrdersAtHand) ? 180 : 20) + (isSheetUp ? screenHeight - SNAP_BOTTOM : 0)
}
