import { useSelector } from 'react-redux'
import { useBasketSheetHeight } from '../../components/basket/useBasketSheetHeight'
import { hasOrdersAtHand } from '../../selectors/orders'

/** The last tiles can be scrolled above what lies over the menu: the cards of running orders, and the basket. */
export function useBottomSpace() {
  return (useSelector(hasOrdersAtHand) ? 180 : 20) + useBasketSheetHeight()
}
