import { View } from 'react-native'
import { useDispatch, useSelector } from 'react-redux'
import { Text } from '../../../../components/Text'
import { Touchable } from '../../../../components/Touchable'
import { useColors } from '../../../../contexts/colors'
import { useTranslateText } from '../../../../contexts/locale'
import { createPaletteStyles } from '../../../../contexts/paletteStyles'
import { useCancelWindow } from '../../../../hooks/useCancelWindow'
import { ShareIcon } from '../../../../icons/contact'
import { InformationIcon } from '../../../../icons/notices'
import { getPickupGracePeriodSeconds } from '../../../../selectors/configuration'
import { getIsCustomerArrivalLoading } from '../../../../selectors/orders'
import { analyticsFirebaseArrivalFlowEvent, FirebaseArrivalFlowEvents } from '../../../../state/analytics'
import { createCustomerArrivalAsync } from '../../../../state/orders'
import { colors } from '../../../../theme/colors'
import { text } from '../../../../theme/text'
import { getOrderStep } from '../../../../utils/orderStatuses'
import { AnimationButton } from '../../AnimationButton'
import { useShareOrder } from '../../sharing/OrderSharing'
import { useArrivalPress } from '../../useArrivalPress'
import type { ArrivalProps } from './OrderArrivalStatus'

/** "I have arrived" has the branch pack the order; somebody else may come for it, too. */
export function ArrivedButton({ order, ticket }: Pick<ArrivalProps, 'order' | 'ticket'>) {
  const { t } = useTranslateText()
  const dispatch = useDispatch()
  const { deepRed } = useColors()
  const styles = useArrivedStyles()
  const shareOrder = useShareOrder(order)
  const arrive = useArrivalPress(order.id, () => dispatch(createCustomerArrivalAsync(order.id)))
  const isTelling = useSelector(getIsCustomerArrivalLoading)
  const { remaining } = useCancelWindow(order)
  const gracePeriod = useSelector(getPickupGracePeriodSeconds)

  const { timeInSeconds } = ticket.pickupTimeRemaining
  const isTooEarly = remaining < 0 && timeInSeconds > gracePeriod && getOrderStep(order) !== 'ready'

  const share = () => {
    dispatch(
      analyticsFirebaseArrivalFlowEvent({ orderId: order.id, event: FirebaseArrivalFlowEvents.SHARE_ORDER_DETAILS }),
    )
    shareOrder()
  }
  return (
    <View style={styles.block}>
      {order.deliveryMethod === 'pickup' && (
        <AnimationButton
          // The bar runs once: an order that is put off needs a new one.
          key={ticket.pickupWaitingTime}
          buttonText={t('orderScreen.pickupCustomerArrivalFlow.iHaveArrived')}
          disabled={isTooEarly}
          animationDuration={ticket.pickupWaitingTime}
          remainingTime={isTooEarly ? timeInSeconds : 0}
          isLoading={isTelling}
          spinnerTheme="dark"
          ground={colors.white}
          // Red is too faint on what isn't filled yet.
          textColor={isTooEarly ? colors.maroon : deepRed}
          onPress={arrive}
        />
      )}
      <Touchable pressedLook="faded" onPress={share} style={styles.share}>
        <ShareIcon size={28} />
        <Text style={styles.shareText}>{t('orderScreen.pickupCustomerArrivalFlow.shareYourOrder')}</Text>
      </Touchable>
      {order.deliveryMethod !== 'curbside' && (
        <View style={styles.note}>
          <InformationIcon size="22" backgroundColor={colors.white} letterColor={colors.white} />
          <ArrivalNote isInStore={order.deliveryMethod === 'in_store_order'} />
        </View>
      )}
    </View>
  )
}

function ArrivalNote({ isInStore }: { isInStore: boolean }) {
  const { t } = useTranslateText()
  const styles = useArrivedStyles()
  if (isInStore)
    return <Text style={styles.noteText}>{t('orderScreen.pickupCustomerArrivalFlow.beAtRestaurantForInStore')}</Text>
  return (
    <Text style={styles.noteText}>
      <Text style={styles.strong}>{t('orderScreen.pickupCustomerArrivalFlow.beAtRestaurant1')}</Text>
      {t('orderScreen.pickupCustomerArrivalFlow.beAtRestaurant2')}
      <Text style={styles.strong}>{t('orderScreen.pickupCustomerArrivalFlow.beAtRestaurant3')}</Text>
      {t('orderScreen.pickupCustomerArrivalFlow.beAtRestaurant4')}
    </Text>
  )
}

const useArrivedStyles = createPaletteStyles(palette => ({
  block: { gap: 12, paddingHorizontal: 20 },
  share: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8, minHeight: 44 },
  shareText: { ...text.row, color: palette.white },
  note: { flexDirection: 'row', justifyContent: 'center', gap: 12 },
  noteText: { ...text.body, flexShrink: 1, color: palette.white },
  strong: { ...text.body, ...text.medium, color: palette.white },
}))
