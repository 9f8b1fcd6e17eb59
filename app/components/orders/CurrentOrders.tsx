import { View } from 'react-native'
import { useSelector } from 'react-redux'
import { loadLater } from '../../platform/loadLater'
import { hasOrdersAtHand } from '../../selectors/orders'
import { bottomBarHeight, screenHeight } from '../../utils/layoutSizes'
import { useBasketSheetHeight } from '../basket/useBasketSheetHeight'

const OrderCarousel = loadLater(async () => (await import('./current/OrderCarousel')).OrderCarousel)

/** The customer's orders of today, over the menu and above the basket. */
export function CurrentOrders() {
  const sheetHeight = useBasketSheetHeight()
  if (!useSelector(hasOrdersAtHand)) return null
  return (
    <View style={[place, { bottom: sheetHeight ? sheetHeight + 8 : FOOT }]}>
      <OrderCarousel />
    </View>
  )
}

/** Where no basket lies below them: clear of the phone's own bar. */
const FOOT = Math.max(screenHeight * 0.05, bottomBarHeight + 8)

const place = { position: 'absolute', start: 0, end: 0, pointerEvents: 'box-none' } as const
