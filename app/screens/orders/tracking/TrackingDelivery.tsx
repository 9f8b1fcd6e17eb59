import { View } from 'react-native'
import { useSelector } from 'react-redux'
import { useCachedDriverStatusQuery } from '../../../api/orders'
import { DeliveryCarIcon } from '../../../icons/trackingSteps'
import { isHideDriverPhoneEnabled } from '../../../selectors/configuration'
import { DriverContact } from '../DriverContact'
import { OrderAgain } from './OrderAgain'
import type { TrackingProps } from './StatusTrackingRouter'
import { TrackingHead, useTrackingStyles } from './TrackingHead'
import { TrackingSteps } from './TrackingSteps'

type Props = Pick<TrackingProps, 'order' | 'statusHistory' | 'canTrackDriver' | 'isOrderComplete' | 'isExpanded'>

/** The order comes to the customer, with a driver who can be reached. */
export function TrackingDelivery({ order, canTrackDriver, isOrderComplete, ...steps }: Props) {
  const styles = useTrackingStyles()
  const hidesButtons = useSelector(isHideDriverPhoneEnabled)
  const { data: driver } = useCachedDriverStatusQuery(order.tarvenIdentifier)
  return (
    <View testID="tracking-delivery" style={styles.view}>
      <TrackingHead order={order} />
      <TrackingSteps {...steps} isOrderComplete={isOrderComplete} Icon={DeliveryCarIcon} />
      {canTrackDriver && driver && (
        <DriverContact
          name={driver.fullName}
          detail={driver.vehicle?.make}
          phoneNumber={driver.telephone}
          orderId={order.id}
          hidesButtons={hidesButtons}
        />
      )}
      {isOrderComplete && <OrderAgain order={order} />}
    </View>
  )
}
