import { View } from 'react-native'
import { Text } from '../../../components/Text'
import { useTranslateText } from '../../../contexts/locale'
import { DriverMap } from '../map/DriverMap'
import { DeliveryStep } from './DeliveryStep'
import { DRIVER_INFO_HEIGHT } from './DriverInfo'
import { getDriverOnTheWay, type FollowedOrder } from './followedOrder'
import { useStatusStyles } from './PickupStatus'

type Props = { order: FollowedOrder; isMapOpen: boolean; openMap: () => void }

/** How far a delivery is and where its driver drives. The map stays the same one when it grows. */
export function DeliveryStatus({ order, isMapOpen, openMap }: Props) {
  const { t } = useTranslateText()
  const styles = useStatusStyles()
  const driver = getDriverOnTheWay(order)
  return (
    <View style={isMapOpen ? { flex: 1 } : styles.block}>
      {!isMapOpen && <Text style={styles.head}>{t('orderScreen.status')}</Text>}
      {driver && (
        <View style={isMapOpen ? { flex: 1 } : { alignSelf: 'stretch' }}>
          <DriverMap
            driverStatus={driver}
            isExpanded={isMapOpen}
            orderId={order.id}
            coveredHeight={DRIVER_INFO_HEIGHT}
            onPress={isMapOpen ? undefined : openMap}
          />
        </View>
      )}
      {!isMapOpen && <DeliveryStep order={order} />}
    </View>
  )
}
