import type { StackScreenProps } from '@react-navigation/stack'
import type { ComponentProps } from 'react'
import { View } from 'react-native'
import { useSelector } from 'react-redux'
import { FormattedMoneyText } from '../../../components/FormattedMoneyText'
import { OrderNumber } from '../../../components/orders/OrderNumber'
import { Text } from '../../../components/Text'
import { useTranslateText } from '../../../contexts/locale'
import { createPaletteStyles } from '../../../contexts/paletteStyles'
import { OrderRefundedIcon } from '../../../icons/orders'
import { goBack } from '../../../platform/navigation'
import { isArchiveOrdersEnabled } from '../../../selectors/configuration'
import { getCurrentOrderIds, getNextFavoriteName } from '../../../selectors/orders'
import { text } from '../../../theme/text'
import type { OrderFlow, PlacedOrder } from '../../../types/orders'
import type { RootRoutes } from '../../../types/routes'
import { isLowWindow } from '../../../utils/layoutSizes'
import { formatMoney } from '../../../utils/money'
import { isOrderCancelled } from '../../../utils/orders'
import { getLineItemsFromOrder } from '../../../utils/receipt'
import { ActiveDeliveryTicket } from '../ticket/ActiveDeliveryTicket'
import { DeliveryOrder } from '../ticket/DeliveryOrder'
import { FavoriteHeart } from '../ticket/FavoriteHeart'
import { OrderDetail } from '../ticket/OrderDetail'
import { OrderPage } from '../ticket/OrderPage'
import { PickupFlowRouter } from '../ticket/PickupOrder'
import { TicketFrame } from '../ticket/TicketFrame'

/** The receipt counts for as much as what became of a delivery. */
const HALF = isLowWindow ? 0.4 : 0.5

/** An order of the past or of today, with its ticket as it was. */
export const OrderHistoryDetails = ({ navigation, route }: StackScreenProps<RootRoutes, 'OrderHistoryDetails'>) => (
  <OrderPage
    id={route.params.id}
    navigation={navigation}
    onClose={goBack}
    renderTicket={(order, flow) => <HistoryTicket order={order} flow={flow} />}
  />
)

function HistoryTicket({ order, flow }: { order: PlacedOrder; flow: OrderFlow | undefined }) {
  const isCancelled = isOrderCancelled(order)
  const isPastOrder = !useSelector(getCurrentOrderIds)[order.id]
  const lineItems = useSelector(isArchiveOrdersEnabled) ? getLineItemsFromOrder(order) : undefined
  if (!flow)
    return <DeliveryOrder order={order} lineItems={lineItems} restShare={HALF} Router={DeliveryHistoryRouter} />
  return (
    <View style={{ flex: 1 }}>
      {isCancelled ? (
        <EndedTicket order={order} />
      ) : (
        <PickupFlowRouter order={order} flow={flow} isPastOrder={isPastOrder} onClose={goBack} />
      )}
      <OrderDetail order={order} lineItems={lineItems} restShare={isCancelled ? 0.5 : undefined} />
    </View>
  )
}

function DeliveryHistoryRouter(ticket: ComponentProps<typeof ActiveDeliveryTicket>) {
  const { order } = ticket
  const favoriteName = useSelector(getNextFavoriteName)
  if (isOrderCancelled(order)) return <EndedTicket order={order} />
  return (
    <ActiveDeliveryTicket
      {...ticket}
      onClose={goBack}
      restShare={HALF}
      title={<OrderNumber isTitle pickupCode={order.tarvenIdentifier} />}
      heart={<FavoriteHeart order={order} favoriteName={favoriteName} hiddenIn={['paid']} />}
      foot={<Refund order={order} />}
    />
  )
}

function EndedTicket({ order }: { order: PlacedOrder }) {
  const { t } = useTranslateText()
  return (
    <TicketFrame title={t('orderScreen.orderCancelled')} isAlarming onClose={goBack}>
      <OrderNumber pickupCode={order.tarvenIdentifier} />
    </TicketFrame>
  )
}

/** Money that came back, all of it or a part. */
function Refund({ order: { refundedAmount, total, countryCode } }: { order: PlacedOrder }) {
  const { t, locale } = useTranslateText()
  const styles = useRefundStyles()
  if (!(refundedAmount > 0)) return null
  const kind = refundedAmount < total ? 'partialRefundProcessed' : 'totalRefundProcessed'
  return (
    <View style={styles.refund}>
      <View style={styles.picture}>
        <OrderRefundedIcon />
      </View>
      <Text testID="refundText" style={styles.text}>
        {t(`orderHistoryScreen.${kind}`)}
        <FormattedMoneyText
          formattedTotal={formatMoney(refundedAmount, false, locale, countryCode)}
          countryCode={countryCode}
          style={styles.text}
        />
        {t('orderHistoryScreen.refundProcessed')}
      </Text>
    </View>
  )
}

const useRefundStyles = createPaletteStyles(palette => ({
  refund: { alignItems: 'center', gap: 20, marginTop: 20, paddingHorizontal: 20 },
  picture: { padding: 10, borderRadius: 100, backgroundColor: palette.white },
  text: { ...text.body, textAlign: 'center', color: palette.white },
}))
