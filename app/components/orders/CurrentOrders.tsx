import { View } from 'react-native'
import { useSelector } from 'react-redux'
import { loadLater } from '../../platform/loadLater'
import { hasOrdersAtHand } from '../../selectors/orders'
import { screenHeight } from '../../utils/layoutSizes'
import { useBasketSheetHeight } from '../basket/useBasketSheetHeight'

const OrderCarousel = loadLater(async () => (await import('./current/OrderCarousel')).OrderCarousel)

/** The customer's orders of today, over the menu and above the basket. */
export function CurrentOrders() {
  const sheetHeight = useBasketSheetHeight()
  if (!useSelector(hasOrdersAtHand)) return null
  return (
    <View style={[place, { bottom: sheetHeight ? sheetHeight + 8 : screenHeight * 0.05 }]}>
      <OrderCarousel />
    </View>
  )
}

const place = { position: 'absolute', start: 0, end: 0, pointerEvents: 'box-none' } as const
