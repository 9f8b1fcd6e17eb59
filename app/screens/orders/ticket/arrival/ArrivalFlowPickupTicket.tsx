import { useEffect, useState } from 'react'
import { View } from 'react-native'
import { useDispatch, useSelector } from 'react-redux'
import { OrderNumber } from '../../../../components/orders/OrderNumber'
import { StatusIndicator } from '../../../../components/orders/StatusIndicator'
import { useColors } from '../../../../contexts/colors'
import { useTranslateText } from '../../../../contexts/locale'
import { useCancelOrderTimer } from '../../../../hooks/useCancelOrderTimer'
import { useCancelWindow } from '../../../../hooks/useCancelWindow'
import { useErrorHandler } from '../../../../hooks/useErrorHandler'
import { isShowEptForInStoreOrderingEnabled } from '../../../../selectors/configuration'
import { errorsSelector } from '../../../../selectors/errors'
import { getCurbsideTeamMemberInfo } from '../../../../state/cars'
import { getReadableTitle } from '../../../../utils/failures'
import { screenWidth } from '../../../../utils/layoutSizes'
import { isOrderVoid } from '../../../../utils/orders'
import { getOrderStep } from '../../../../utils/orderStatuses'
import { getPickupArrivalFlowTicketOptions } from '../../../../utils/pickupTickets'
import { FavoriteHeart } from '../FavoriteHeart'
import type { PickupTicketProps } from '../PickupTicket'
import { TicketFrame } from '../TicketFrame'
import { getArrivalState } from './arrivalState'
import { OrderArrivalStatus } from './OrderArrivalStatus'
import { PickupEducation, PickupEducationButton, useFirstEducation } from './PickupEducation'

/** Leads the customer to the branch, to "I have arrived" and to the food. The page turns green once that is near. */
export function ArrivalFlowPickupTicket({ order, isPastOrder = false, onClose }: PickupTicketProps) {
  const { t } = useTranslateText()
  const { green } = useColors()
  const dispatch = useDispatch()
  const { cancelWindow, remaining } = useCancelWindow(order)
  const hasInStoreEstimate = !!useSelector(isShowEptForInStoreOrderingEnabled)
  const error = useSelector(errorsSelector)
  // Most answers have only a number for a title.
  const errorTitle = getReadableTitle(error?.message) ?? t('orderScreen.orderStatus.customerArrivalError')
  useErrorHandler(error?.errors, undefined, errorTitle)

  const ticket = getPickupArrivalFlowTicketOptions(order, t, cancelWindow)
  const { timeInSeconds } = ticket.pickupTimeRemaining
  const state = getArrivalState(order, timeInSeconds < 1, hasInStoreEstimate)
  useCancelOrderTimer(remaining > 0 ? remaining : timeInSeconds)

  useEffect(() => {
    if (state.isBroughtOut) dispatch(getCurbsideTeamMemberInfo(order.id))
  }, [dispatch, state.isBroughtOut, order.id])

  const hasEducation = state.isPending && !isPastOrder && !isOrderVoid(order)
  const [isEducationOpen, setIsEducationOpen] = useState(false)
  const [isExplained, setIsExplained] = useState(false)
  useFirstEducation(hasEducation, () => setIsEducationOpen(true))

  const isNumberBelow = state.isCheckedIn || state.isGreenScreen
  const isCurbsideStage = state.isCurbsideOrder || (!!order.curbside && getOrderStep(order) === 'received')
  return (
    <>
      <TicketFrame
        title={!isNumberBelow && <OrderNumber isTitle pickupCode={order.tarvenIdentifier} />}
        onClose={onClose}
        ground={state.customerArrived ? green : undefined}
        end={
          <>
            {hasEducation && (
              <PickupEducationButton showYellowDot={!isExplained} onPress={() => setIsEducationOpen(true)} />
            )}
            {!state.isPending && <FavoriteHeart order={order} favoriteName="" />}
          </>
        }
      >
        {!isCurbsideStage && (
          <View style={steps}>
            <StatusIndicator totalSteps={4} current={state.currentStep} customerArrived={state.customerArrived} />
          </View>
        )}
        <OrderArrivalStatus order={order} isPastOrder={isPastOrder} ticket={ticket} state={state} />
      </TicketFrame>
      {isEducationOpen && (
        <PickupEducation
          onClose={isLastStep => {
            setIsEducationOpen(false)
            if (isLastStep) setIsExplained(true)
          }}
        />
      )}
    </>
  )
}

const steps = { paddingHorizontal: screenWidth / 6 }
