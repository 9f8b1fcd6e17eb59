import { useContext } from 'react'
import { View } from 'react-native'
import { TicketNumber } from '../../../components/orders/PickupPin'
import { Text } from '../../../components/Text'
import { LocaleContext, useTranslateText } from '../../../contexts/locale'
import { useCancelWindow } from '../../../hooks/useCancelWindow'
import type { PlacedOrder } from '../../../types/orders'
import { getPickupArrivalFlowTicketOptions } from '../../../utils/pickupTickets'
import { parsePickupTime } from '../../../utils/pickupTimes'
import { ArrivalContent } from './ArrivalContent'
import { OrderAgain } from './OrderAgain'
import type { TrackingProps } from './StatusTrackingRouter'
import { TrackingHead, useTimeLabel, useTrackingStyles } from './TrackingHead'
import { TrackingSteps } from './TrackingSteps'

/** The customer comes for the order: number and PIN for the counter, the time, and "I have arrived". */
export function TrackingPickup(props: TrackingProps) {
  const { order, refetch, isPickupReady = false, isArrivalButtonVisible, isOrderComplete = false } = props
  const { t } = useTranslateText()
  const styles = useTrackingStyles()
  const { cancelWindow } = useCancelWindow(order)
  const options = getPickupArrivalFlowTicketOptions(order, t, cancelWindow)
  return (
    <View testID="tracking-pickup" style={styles.view}>
      <TrackingHead
        order={order}
        label={useTimeLabel(order, t('orderScreen.newPickupDesign.orderStatues.estimatedPickupTime'))}
        time={usePickupTime(order, options.pickupTimeText, isPickupReady, isOrderComplete)}
      >
        <Text style={styles.pinHead}>{`${t('qrCodeDetailsScreen.pin')}#`}</Text>
        {order.pickupCode ? (
          <TicketNumber value={order.pickupCode} />
        ) : (
          <Text style={styles.note}>{t('orderScreen.pending')}</Text>
        )}
      </TrackingHead>
      <TrackingSteps {...props} />
      {isArrivalButtonVisible && (
        <ArrivalContent {...options} orderID={order.id} isGreen={isPickupReady} onAnimationEnd={refetch} />
      )}
      {isOrderComplete && <OrderAgain order={order} />}
    </View>
  )
}

/** A kitchen that makes estimates tells a time, a span of time, or nothing yet. */
function usePickupTime({ branch, orderEpt }: PlacedOrder, time: string, isReady: boolean, isOrderComplete: boolean) {
  const { t } = useTranslateText()
  const { isTodayNationalDay } = useContext(LocaleContext)
  const styles = useTrackingStyles()

  if (branch?.isOrqEptActive) {
    if (orderEpt?.orderType === 'super_bulk') return null
    const { pickupAtStart, pickupAtEnd } = orderEpt ?? {}
    if (orderEpt?.orderType !== 'normal' && pickupAtStart && pickupAtEnd) {
      const span = `${parsePickupTime(pickupAtStart)} - ${parsePickupTime(pickupAtEnd)}`
      return <Text style={[styles.window, isReady && styles.ready]}>{span}</Text>
    }
    if (!orderEpt?.pickupAt)
      return isOrderComplete ? null : <Text style={styles.note}>{t('locationScreen.calculatingWaitTime')}</Text>
  }
  return (
    !!time && <Text style={[styles.time, isTodayNationalDay && styles.festive, isReady && styles.ready]}>{time}</Text>
  )
}
