import { useTranslateText } from '../../../contexts/locale'
import { RatingsDoubleIcon } from '../../../icons/ratings'
import type { PlacedOrder } from '../../../types/orders'
import { getPickupAddress } from '../../../utils/branches'
import { formatOrderHistoryDate } from '../../../utils/dates'
import { getStepHeadline } from '../../../utils/orderStatuses'
import { Text } from '../../Text'
import { OrderNumber, useNewOrderNumber } from '../OrderNumber'
import { ClassicCard, useClassicCardStyles } from './ClassicCard'
import type { OrderCardProps } from './deliveryCards'
import { WarmCard } from './WarmCard'

/** "Order collected 5/3/2026". */
function useOutcome(order: PlacedOrder) {
  const { t } = useTranslateText()
  const text = order.delivery ? 'orderScreen.orderStatus.delivered' : getStepHeadline(order)
  const date = formatOrderHistoryDate(order.createdAt, false)
  return text ? `${t(text)} ${date}` : date
}

/** An order that the customer has, and may rate. */
export function OrderRatingCard({ currentOrder, onPress }: OrderCardProps) {
  const { t } = useTranslateText()
  const styles = useClassicCardStyles()
  return (
    <ClassicCard onPress={onPress} end={<RatingsDoubleIcon />}>
      <OrderNumber pickupCode={currentOrder.tarvenIdentifier} styles={{ orderNumberText: styles.number }} />
      <Text style={styles.status}>{useOutcome(currentOrder)}</Text>
      <Text style={styles.text}>{t('rating.rateYourOrder')}</Text>
    </ClassicCard>
  )
}

export function NewOrderRatingCard({ currentOrder, onPress }: OrderCardProps) {
  const { t } = useTranslateText()
  const { branch, tarvenIdentifier } = currentOrder
  return (
    <WarmCard
      onPress={onPress}
      number={useNewOrderNumber(tarvenIdentifier)}
      lines={[useOutcome(currentOrder)]}
      foot={branch && getPickupAddress(branch)}
      Icon={RatingsDoubleIcon}
      iconText={t('rating.rateYourOrder')}
    />
  )
}
