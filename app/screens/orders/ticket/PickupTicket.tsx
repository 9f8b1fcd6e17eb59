import { View } from 'react-native'
import { useSelector } from 'react-redux'
import { OrderNumber } from '../../../components/orders/OrderNumber'
import { PickupPin } from '../../../components/orders/PickupPin'
import { Touchable, touchArea } from '../../../components/Touchable'
import { useTranslateText } from '../../../contexts/locale'
import { ShareIcon } from '../../../icons/contact'
import { getNextFavoriteName } from '../../../selectors/orders'
import type { OrderFlow, PlacedOrder } from '../../../types/orders'
import { isOrderVoid } from '../../../utils/orders'
import { getStepHeadline } from '../../../utils/orderStatuses'
import { getPickupOrderDescription } from '../../../utils/ticketTexts'
import { useShareOrder } from '../sharing/OrderSharing'
import { ContactSupport } from './CancelledTicket'
import { CancelOrder } from './CancelOrder'
import { FavoriteHeart } from './FavoriteHeart'
import { PickupInformation } from './PickupInformation'
import { PickupStatus } from './PickupStatus'
import { TicketFrame } from './TicketFrame'

export type PickupTicketProps = {
  order: PlacedOrder
  flow: OrderFlow
  /** Opened from the history, and no longer waited for. */
  isPastOrder?: boolean
  onClose?: () => void
  /** How to drive through, for orders that are collected there. */
  showInstructions?: () => void
}

/** What the customer shows at the counter or at the lane's terminal. */
export function PickupTicket({ order, flow, isPastOrder = false, onClose, showInstructions }: PickupTicketProps) {
  const { t } = useTranslateText()
  const shareOrder = useShareOrder(order, 'classic')
  const favoriteName = useSelector(getNextFavoriteName)
  const state = getPickupOrderDescription(order)
  const isDriveThru = flow === 'online_drive_thru'
  const hasHeart = isDriveThru || !order.cartId
  const isVoid = isOrderVoid(order)
  const title = state?.text ?? (isVoid ? getStepHeadline(order) : undefined)
  const canShare = isDriveThru && !isVoid
  return (
    <TicketFrame
      title={t(title ?? 'qrCodeDetailsScreen.orderPlaced')}
      onClose={onClose}
      endSigns={canShare ? 2 : 1}
      end={
        <>
          {hasHeart && <FavoriteHeart order={order} favoriteName={favoriteName} />}
          {canShare && (
            <Touchable
              pressedLook="faded"
              accessibilityLabel={t('orderScreen.share')}
              onPress={shareOrder}
              style={touchArea}
            >
              <ShareIcon size={22} />
            </Touchable>
          )}
        </>
      }
    >
      {!state && !isVoid && <PickupPin theme="light" pickupCode={order.pickupCode} />}
      <OrderNumber pickupCode={order.tarvenIdentifier} />
      {isVoid ? (
        <ContactSupport countryCode={order.countryCode} />
      ) : (
        <>
          <View style={{ gap: 12 }}>
            <PickupStatus order={order} showInstructions={showInstructions} />
            <CancelOrder order={order} />
          </View>
          <PickupInformation order={order} flow={flow} isPastOrder={isPastOrder} />
        </>
      )}
    </TicketFrame>
  )
}
