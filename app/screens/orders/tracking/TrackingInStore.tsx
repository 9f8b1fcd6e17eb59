import { View } from 'react-native'
import { Text } from '../../../components/Text'
import { useTranslateText } from '../../../contexts/locale'
import { PulsingView } from '../../../platform/PulsingView'
import { useTicketFont } from '../../../platform/ticketFont'
import type { PlacedOrder } from '../../../types/orders'
import { getDateTime } from '../../../utils/dates'
import { OrderAgain } from './OrderAgain'
import type { TrackingProps } from './StatusTrackingRouter'
import { TrackingHead, useTimeLabel, useTrackingStyles } from './TrackingHead'
import { TrackingSteps } from './TrackingSteps'

/** The customer waits in the restaurant, where orders are called by their number or come at their time. */
export function TrackingInStore(props: TrackingProps) {
  const { order, canShowSOS, isPickupReady, isOrderComplete } = props
  const { t } = useTranslateText()
  const styles = useTrackingStyles()
  const timeLabel = useTimeLabel(order, t('orderScreen.newPickupDesign.orderStatues.estimatedPickupTime'))
  const { time } = getDateTime(order.pickupAt)
  const ready = isPickupReady && styles.ready
  return (
    <View testID="tracking-instore" style={styles.view}>
      {canShowSOS ? (
        <TrackingHead
          order={order}
          label={t('orderScreen.pickupCustomerArrivalFlow.ticketNumber')}
          time={<CalledNumber number={order.invoiceNumber} isReady={isPickupReady} />}
        />
      ) : (
        <TrackingHead
          order={order}
          label={timeLabel}
          time={!!time && <Text style={[styles.time, ready]}>{time}</Text>}
        />
      )}
      <TrackingSteps {...props} />
      {isOrderComplete && <OrderAgain order={order} />}
    </View>
  )
}

/** In the digits of the screen over the counter. It blinks until the restaurant has given one. */
function CalledNumber({ number, isReady }: { number: PlacedOrder['invoiceNumber']; isReady?: boolean }) {
  const { t } = useTranslateText()
  const styles = useTrackingStyles()
  const look = [styles.calledNumber, { fontFamily: useTicketFont() }, isReady && styles.ready]
  if (number) return <Text style={look}>{number}</Text>
  return (
    <PulsingView faintest={0.3}>
      <Text role="img" aria-label={t('orderScreen.pending')} style={look}>
        ---
      </Text>
    </PulsingView>
  )
}
