import { View } from 'react-native'
import { useSelector } from 'react-redux'
import { OrderNumber } from '../../../components/orders/OrderNumber'
import { StatusIndicator } from '../../../components/orders/StatusIndicator'
import { Text } from '../../../components/Text'
import { useTranslateText } from '../../../contexts/locale'
import { getIsRated } from '../../../selectors/orders'
import type { PlacedOrder } from '../../../types/orders'
import { findChannelOfOrder } from '../../../utils/orderChannels'
import { RatingDetails } from '../rating/RatingDetails'
import { useRateOrder } from '../rating/useRateOrder'
import { CurbsideStatuesIndicator } from './arrival/CurbsideStatuesIndicator'
import { useStatusStyles } from './PickupStatus'
import { closeTicket, TicketFrame } from './TicketFrame'

/** The customer has the food: how was it? */
export function CompletedOrderTicket({ order }: { order: PlacedOrder }) {
  const { t } = useTranslateText()
  const styles = useStatusStyles()
  const isDelivery = findChannelOfOrder(order)?.place === 'address'
  // The order says so only after it was asked for again.
  const isRated = useSelector(getIsRated(order.id)) || order.reviewSubmitted === true
  const rate = useRateOrder(order.id, closeTicket)
  return (
    <TicketFrame title={<OrderNumber isTitle pickupCode={order.tarvenIdentifier} />}>
      <View style={styles.block}>
        {!order.curbside && (
          <View style={styles.steps}>
            <StatusIndicator totalSteps={isDelivery ? 5 : 4} current={isDelivery ? 5 : undefined} />
          </View>
        )}
        <Text accessibilityRole="header" style={[styles.state, { fontSize: 20 }]}>
          {t(isDelivery ? 'orderScreen.orderStatus.delivered' : 'orderScreen.pickupStatus.completed')}!
        </Text>
        {order.curbside && <CurbsideStatuesIndicator isOutForDelivery={false} isOrderDelivered />}
      </View>
      {/* A review is given once. */}
      {!isRated && <RatingDetails onPress={rate} />}
    </TicketFrame>
  )
}
