import { View } from 'react-native'
import { useDispatch, useSelector } from 'react-redux'
import { WhiteBottomButton } from '../../../components/BottomButton'
import { StatusIndicator } from '../../../components/orders/StatusIndicator'
import { Text } from '../../../components/Text'
import { useTranslateText } from '../../../contexts/locale'
import { contactCustomerCare } from '../../../hooks/contactCustomerCare'
import { getCountry } from '../../../selectors/countries'
import type { PlacedOrder } from '../../../types/orders'
import { describeDelivery } from '../../../utils/ticketTexts'
import { useStatusStyles } from './PickupStatus'

/** The step that a delivery has reached, or whom to call when it didn't arrive. */
export function DeliveryStep({ order }: { order: PlacedOrder }) {
  const { t } = useTranslateText()
  const dispatch = useDispatch()
  const country = useSelector(getCountry)
  const styles = useStatusStyles()
  const { place, text, note, hasFailed } = describeDelivery(order)
  return (
    <>
      {place && (
        <View style={styles.steps}>
          <StatusIndicator current={place} />
        </View>
      )}
      <Text accessibilityLiveRegion="polite" style={styles.state}>
        {t(note ?? text)}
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
