import { View } from 'react-native'
import { useDispatch, useSelector } from 'react-redux'
import { WhiteBottomButton } from '../../../components/BottomButton'
import { StatusIndicator } from '../../../components/orders/StatusIndicator'
import { Text } from '../../../components/Text'
import { useTranslateText } from '../../../contexts/locale'
import { contactCustomerCare } from '../../../hooks/contactCustomerCare'
import { getCountry } from '../../../selectors/countries'
import type { PlacedOrder } from '../../../types/orders'
import { getOrderStatuses } from '../../../utils/orders'
import { getOrderStatusDescription } from '../../../utils/orderStatuses'
import { useStatusStyles } from './PickupStatus'

/** How far a delivery is, or whom to call when it didn't arrive. */
export function DeliveryStatus({ order, hidesTitle = false }: { order: PlacedOrder; hidesTitle?: boolean }) {
  const { t } = useTranslateText()
  const dispatch = useDispatch()
  const country = useSelector(getCountry)
  const styles = useStatusStyles()
  const { deliveryStatus } = getOrderStatuses(order)
  const hasFailed = deliveryStatus === 'failed'
  const state = getOrderStatusDescription(deliveryStatus, order.status)
  const note = state.paymentProcessingDescription
  return (
    <View style={styles.block}>
      {!hidesTitle && <Text style={styles.head}>{t('orderScreen.status')}</Text>}
      {!hasFailed && !note && (
        <View style={styles.steps}>
          <StatusIndicator current={state.id} />
        </View>
      )}
      <Text accessibilityLiveRegion="polite" style={styles.state}>
        {t(note ?? state.statusDescription)}
      </Text>
      {hasFailed && (
        <WhiteBottomButton
          buttonText={t('orderScreen.contactSupport')}
          onPress={contactCustomerCare(country, dispatch)}
        />
      )}
    </View>
  )
}
