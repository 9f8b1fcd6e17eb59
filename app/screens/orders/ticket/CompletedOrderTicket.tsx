import { View } from 'react-native'
import { OrderNumber } from '../../../components/orders/OrderNumber'
import { StatusIndicator } from '../../../components/orders/StatusIndicator'
import { Text } from '../../../components/Text'
import { useTranslateText } from '../../../contexts/locale'
import type { PlacedOrder } from '../../../types/orders'
import { useStatusStyles } from './PickupStatus'
import { TicketFrame } from './TicketFrame'

/** The customer has the food. */
export function CompletedOrderTicket({ order }: { order: PlacedOrder }) {
  const { t } = useTranslateText()
  const styles = useStatusStyles()
  const isDelivery = order.deliveryMethod === 'home_delivery'
  return (
    <TicketFrame title={<OrderNumber pickupCode={order.tarvenIdentifier} />}>
      <View style={styles.block}>
        <View style={styles.steps}>
          <StatusIndicator totalSteps={isDelivery ? 5 : 4} />
        </View>
        <Text accessibilityRole="header" style={styles.state}>
          {t(isDelivery ? 'orderScreen.orderStatus.delivered' : 'orderScreen.pickupStatus.completed')}!
        </Text>
      </View>
    </TicketFrame>
  )
}
