import type { ReactNode } from 'react'
import { View } from 'react-native'
import { BackButton } from '../../../components/HeaderButtons'
import { OrderNumber } from '../../../components/orders/OrderNumber'
import { TransparentStatusBar } from '../../../components/StatusBars'
import { useTranslateText } from '../../../contexts/locale'
import { createPaletteStyles } from '../../../contexts/paletteStyles'
import { describeDelivery } from '../../../utils/ticketTexts'
import { CancelOrder } from './CancelOrder'
import { DeliveryStatus } from './DeliveryStatus'
import { FavoriteHeart } from './FavoriteHeart'
import type { FollowedOrder } from './followedOrder'
import { TicketFrame, TopInset } from './TicketFrame'

type Props = {
  order: FollowedOrder
  isMapOpen: boolean
  setIsMapOpen: (isOpen: boolean) => void
  onClose?: () => void
  restShare?: number
  /** Without one the ticket is headed by the order's state, and its number stands below. */
  title?: ReactNode
  heart?: ReactNode
  /** Below the state, in place of the way to cancel. */
  foot?: ReactNode
}

/** The way of an order to the door. Its map grows over the whole page. */
export function ActiveDeliveryTicket({
  order,
  isMapOpen,
  setIsMapOpen,
  onClose,
  restShare,
  title,
  heart = <FavoriteHeart order={order} favoriteName="" />,
  foot = <CancelOrder order={order} />,
}: Props) {
  const { t } = useTranslateText()
  const styles = useDeliveryStyles()
  return (
    <View style={styles.page}>
      <TicketFrame
        title={title ?? t(describeDelivery(order).title)}
        end={heart}
        isFilled={isMapOpen}
        onClose={onClose}
        restShare={restShare}
      >
        {!isMapOpen && !title && <OrderNumber pickupCode={order.tarvenIdentifier} />}
        <View style={isMapOpen ? styles.page : styles.block}>
          <DeliveryStatus order={order} isMapOpen={isMapOpen} openMap={() => setIsMapOpen(true)} />
          {!isMapOpen && foot}
        </View>
      </TicketFrame>
      {isMapOpen && (
        <TopInset style={styles.corner}>
          {/* The map is pale, and the page's clock white. */}
          <TransparentStatusBar isLight={false} />
          <View style={styles.back}>
            <BackButton onPress={() => setIsMapOpen(false)} />
          </View>
        </TopInset>
      )}
    </View>
  )
}

const useDeliveryStyles = createPaletteStyles(palette => ({
  page: { flex: 1 },
  block: { gap: 12 },
  corner: { position: 'absolute', top: 12, start: 12 },
  back: {
    width: 44,
    alignItems: 'center',
    borderRadius: 22,
    backgroundColor: palette.white,
    boxShadow: `0 1px 4px ${palette.black50}`,
  },
}))
