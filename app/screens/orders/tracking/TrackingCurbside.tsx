import { useEffect } from 'react'
import { View } from 'react-native'
import { useDispatch, useSelector } from 'react-redux'
import { Text } from '../../../components/Text'
import { useTranslateText } from '../../../contexts/locale'
import { useCancelWindow } from '../../../hooks/useCancelWindow'
import { BagIcon, CurbsideDeliveryIcon } from '../../../icons/trackingSteps'
import { getCurbsideTeamMemberInfo as getTeamMember } from '../../../selectors/cars'
import { getCurbsideTeamMemberInfo } from '../../../state/cars'
import { getCurbsideEstimatedWaitingTime } from '../../../utils/pickupTickets'
import { DriverContact } from '../DriverContact'
import { ArrivalContent } from './ArrivalContent'
import { OrderAgain } from './OrderAgain'
import type { TrackingProps } from './StatusTrackingRouter'
import { TrackingHead, useTimeLabel, useTrackingStyles } from './TrackingHead'
import { TrackingSteps } from './TrackingSteps'

/** The order is carried to the customer's car, by somebody who can be reached. */
export function TrackingCurbside(props: TrackingProps) {
  const { order, refetch, isPickupReady = false, isArrivalButtonVisible, canTrackCurbsideRunner = false } = props
  const { t } = useTranslateText()
  const dispatch = useDispatch()
  const styles = useTrackingStyles()
  const { pickupTimeText, ...time } = getCurbsideEstimatedWaitingTime(order, useCancelWindow(order).cancelWindow)
  const runner = useSelector(getTeamMember)
  const name = [runner?.firstName, runner?.lastName].filter(Boolean).join(' ')

  useEffect(() => {
    if (canTrackCurbsideRunner) dispatch(getCurbsideTeamMemberInfo(order.id))
  }, [dispatch, canTrackCurbsideRunner, order.id])

  return (
    <View testID="tracking-curbside" style={styles.view}>
      <TrackingHead
        order={order}
        label={useTimeLabel(order, t('orderScreen.pickupCustomerArrivalFlow.servingIn'))}
        time={<Text style={[styles.window, canTrackCurbsideRunner && styles.ready]}>{pickupTimeText}</Text>}
      />
      <TrackingSteps {...props} Icon={canTrackCurbsideRunner ? CurbsideDeliveryIcon : BagIcon} />
      {isArrivalButtonVisible && (
        // What can be pressed when the food is ready can still be when somebody carries it out.
        <ArrivalContent
          {...time}
          orderID={order.id}
          isGreen={isPickupReady || canTrackCurbsideRunner}
          onAnimationEnd={refetch}
        />
      )}
      {canTrackCurbsideRunner && (!!name || !!runner?.telephone) && (
        <DriverContact
          name={name}
          detail={t('orderScreen.curbsidePickup.teamMember')}
          phoneNumber={runner?.telephone}
          orderId={order.id}
        />
      )}
      {props.isOrderComplete && <OrderAgain order={order} />}
    </View>
  )
}
