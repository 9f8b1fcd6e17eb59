import { View } from 'react-native'
import { useSelector } from 'react-redux'
import { useIsGroupOrderActive } from '../../api/activeCart'
import { loadLater } from '../../platform/loadLater'
import { lineItemsSelector } from '../../selectors/basket'
import { getOrdersAtHand } from '../../selectors/orders'
import type { RootState } from '../../state/rootReducer'
import { screenHeight, SNAP_BOTTOM } from '../../utils/layoutSizes'

const OrderCarousel = loadLater(async () => (await import('./current/OrderCarousel')).OrderCarousel)

const hasOrders = (state: RootState) => getOrdersAtHand(state).length > 0
const hasBasket = (state: RootState) => lineItemsSelector(state).length > 0

/** The customer's orders of today, over the menu and above the basket. */
export function CurrentOrders() {
  const isGroupOrderActive = useIsGroupOrderActive()
  const isSheetUp = useSelector(hasBasket) || isGroupOrderActive
  if (!useSelector(hasOrders)) return null
  return (
    <View style={[place, { bottom: isSheetUp ? screenHeight - SNAP_BOTTOM + 8 : screenHeight * 0.05 }]}>
      <OrderCarousel />
    </View>
  )
}

const place = { position: 'absolute', start: 0, end: 0, pointerEvents: 'box-none' } as const
