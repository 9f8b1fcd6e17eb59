import { View } from 'react-native'
import { useCachedDriverStatusQuery } from '../../../api/orders'
import { DeliveryCarIcon } from '../../../icons/trackingSteps'
import { DeliveryDriver } from '../DriverContact'
import { OrderAgain } from './OrderAgain'
import type { TrackingProps } from './StatusTrackingRouter'
import { TrackingHead, useTrackingStyles } from './TrackingHead'
import { TrackingSteps } from './TrackingSteps'

type Props = Pick<TrackingProps, 'order' | 'statusHistory' | 'canTrackDriver' | 'isOrderComplete' | 'isExpanded'>

/** The order comes to the customer, with a driver who can be reached. */
export function TrackingDelivery({ order, canTrackDriver, isOrderComplete, ...steps }: Props) {
  const styles = useTrackingStyles()
  const { data: driver } = useCachedDriverStatusQuery(order.tarvenIdentifier)
  return (
    <View testID="tracking-delivery" style={styles.view}>
      <TrackingHead order={order} />
      <TrackingSteps {...steps} isOrderComplete={isOrderComplete} Icon={DeliveryCarIcon} />
      {canTrackDriver && driver && <DeliveryDriver driver={driver} orderId={order.id} />}
      {isOrderComplete && <OrderAgain order={order} />}
    </View>
  )
}
