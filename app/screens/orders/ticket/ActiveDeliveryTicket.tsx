import { View } from 'react-native'
import { OrderNumber } from '../../../components/orders/OrderNumber'
import { useTranslateText } from '../../../contexts/locale'
import type { PlacedOrder } from '../../../types/orders'
import { ORDER_STATUS_DESCRIPTIONS } from '../../../utils/orderStatuses'
import { CancelOrder } from './CancelOrder'
import { DeliveryStatus } from './DeliveryStatus'
import { FavoriteHeart } from './FavoriteHeart'
import { TicketFrame } from './TicketFrame'

/** The way of an order to the door. */
export function ActiveDeliveryTicket({ order }: { order: PlacedOrder }) {
  const { t } = useTranslateText()
  const title = ORDER_STATUS_DESCRIPTIONS[order.status]?.statusDescription ?? 'qrCodeDetailsScreen.orderPlaced'
  return (
    <TicketFrame title={t(title)} end={<FavoriteHeart order={order} favoriteName="" />}>
      <OrderNumber pickupCode={order.tarvenIdentifier} />
      <View style={{ gap: 12 }}>
        <DeliveryStatus order={order} />
        <CancelOrder order={order} />
      </View>
    </TicketFrame>
  )
}
