import type { StackScreenProps } from '@react-navigation/stack'
import type { ComponentProps } from 'react'
import { View } from 'react-native'
import { useSelector } from 'react-redux'
import { FormattedMoneyText } from '../../../components/FormattedMoneyText'
import { GradientView } from '../../../components/GradientView'
import { OrderNumber } from '../../../components/orders/OrderNumber'
import { DefaultStatusBar, RedStatusBar } from '../../../components/StatusBars'
import { Text } from '../../../components/Text'
import { useTranslateText } from '../../../contexts/locale'
import { createPaletteStyles } from '../../../contexts/paletteStyles'
import { useRedStatusBarToggler } from '../../../hooks/useRedStatusBarToggler'
import { OrderRefundedIcon } from '../../../icons/orders'
import { goBack } from '../../../platform/navigation'
import { isArchiveOrdersEnabled } from '../../../selectors/configuration'
import { getCurrentOrderIds } from '../../../selectors/orders'
import { text } from '../../../theme/text'
import type { PlacedOrder } from '../../../types/orders'
import type { RootRoutes } from '../../../types/routes'
import { formatMoney } from '../../../utils/money'
import { isOrderCancelled } from '../../../utils/orders'
import { getLineItemsFromOrder } from '../../../utils/receipt'
import { OrderSharing } from '../sharing/OrderSharing'
import { ActiveDeliveryTicket } from '../ticket/ActiveDeliveryTicket'
import { DeliveryOrder } from '../ticket/DeliveryOrder'
import { OrderDetail } from '../ticket/OrderDetail'
import { getPickupFlow } from '../ticket/pickupFlow'
import { PickupFlowRouter } from '../ticket/PickupOrder'
import { TicketFrame } from '../ticket/TicketFrame'
import { useFollowedOrder } from '../ticket/useFollowedOrder'

/** An order of the past or of today, with its ticket as it was. */
export function OrderHistoryDetails({ navigation, route }: StackScreenProps<RootRoutes, 'OrderHistoryDetails'>) {
  const { id } = route.params
  const isShown = useRedStatusBarToggler(navigation)
  const { order } = useFollowedOrder(id, isShown)
  const isPastOrder = !useSelector(getCurrentOrderIds)[id]
  const isArchived = useSelector(isArchiveOrdersEnabled)
  if (!order) return null

  const flow = getPickupFlow(order)
  const lineItems = isArchived ? getLineItemsFromOrder(order) : undefined
  return (
    <GradientView styles={screen}>
      {isShown ? <RedStatusBar /> : <DefaultStatusBar />}
      <OrderSharing>
        {flow ? (
          <View style={screen}>
            {isOrderCancelled(order) ? (
              <EndedTicket order={order} />
            ) : (
              <PickupFlowRouter order={order} flow={flow} isPastOrder={isPastOrder} onClose={goBack} />
            )}
            <OrderDetail order={order} lineItems={lineItems} />
          </View>
        ) : (
          <DeliveryOrder order={order} lineItems={lineItems} Router={DeliveryHistoryRouter} />
        )}
      </OrderSharing>
    </GradientView>
  )
}

function DeliveryHistoryRouter(ticket: ComponentProps<typeof ActiveDeliveryTicket>) {
  const { order } = ticket
  if (isOrderCancelled(order)) return <EndedTicket order={order} />
  return <ActiveDeliveryTicket {...ticket} onClose={goBack} foot={<Refund order={order} />} />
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

const screen = { flex: 1 }

const useRefundStyles = createPaletteStyles(palette => ({
  refund: { alignItems: 'center', gap: 20, marginTop: 20, paddingHorizontal: 20 },
  picture: { padding: 10, borderRadius: 100, backgroundColor: palette.white },
  text: { ...text.body, textAlign: 'center', color: palette.white },
}))
