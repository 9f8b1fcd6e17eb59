import { View } from 'react-native'
import { useDispatch, useSelector } from 'react-redux'
import { WhiteBottomButton } from '../../../components/BottomButton'
import { StatusIndicator } from '../../../components/orders/StatusIndicator'
import { Text } from '../../../components/Text'
import { useTranslateText } from '../../../contexts/locale'
import { contactCustomerCare } from '../../../hooks/contactCustomerCare'
import { getCountry } from '../../../selectors/countries'
import type { PlacedOrder } from '../../../types/orders'
import { describeDelivery } from '../../../utils/orderStatuses'
import { useStatusStyles } from './PickupStatus'

/** The step that a delivery has reached, or whom to call when it didn't arrive. */
export function DeliveryStep({ order }: { order: PlacedOrder }) {
  const { t } = useTranslateText()
  const dispatch = useDispatch()
  const country = useSelector(getCountry)
  const styles = useStatusStyles()
  const { id: step, statusDescription, paymentProcessingDescription: note, hasFailed } = describeDelivery(order)
  return (
    <>
      {!hasFailed && !note && (
        <View style={styles.steps}>
          <StatusIndicator current={step} />
        </View>
      )}
      <Text accessibilityLiveRegion="polite" style={styles.state}>
        {t(note ?? statusDescription)}
      </Text>
      {hasFailed && (
        <View style={styles.wide}>
          <WhiteBottomButton
            buttonText={t('orderScreen.contactSupport')}
            onPress={contactCustomerCare(country, dispatch)}
          />
        </View>
      )}
    </>
  )
}
