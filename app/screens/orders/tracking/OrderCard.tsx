import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, { LinearTransition } from 'react-native-reanimated'
import { useDispatch, useSelector } from 'react-redux'
import { Card } from '../../../components/Card'
import { WaitingTime } from '../../../components/orders/WaitingTime'
import { Row } from '../../../components/Row'
import { useColors } from '../../../contexts/colors'
import { useTranslateText } from '../../../contexts/locale'
import { contactCustomerCare } from '../../../hooks/contactCustomerCare'
import { useFetchCartQueryWithTimeout } from '../../../hooks/useFetchCartQueryWithTimeout'
import { ExpandAndCollapse } from '../../../icons/arrows'
import { GroupOrderInvoiceIcon } from '../../../icons/groupOrders'
import { QuestionMarkCircleIcon } from '../../../icons/notices'
import { navigate } from '../../../platform/navigation'
import { isEnableCustomerPersonalQuestions } from '../../../selectors/configuration'
import { getChosenCountry } from '../../../selectors/countries'
import { viewGroupOrderInvoice } from '../../../state/analytics'
import type { PlacedOrder } from '../../../types/orders'
import { findChannelOfOrder } from '../../../utils/orderChannels'
import { CardHeader } from './CardHeader'
import { HazardCard, PickupTag, SuperBulkTag } from './CardTags'
import type { OrderProps } from './orderProps'
import { QuestionWidget } from './QuestionWidget'

type Props = OrderProps & {
  order: PlacedOrder
  isExpanded: boolean
  onToggle: () => void
  onShare: () => void
  /** The driver's map. */
  map?: ReactNode
  /** What the order's state says. */
  children: ReactNode
}

/** The state of an order, and around it what that state calls for. */
export function OrderCard({ order, isExpanded, onToggle, onShare, map, children, ...state }: Props) {
  const { tarvenIconRed, cedar10 } = useColors()
  const asksQuestions = useSelector(isEnableCustomerPersonalQuestions)
  return (
    <>
      {state.showHazardTag && <HazardCard />}
      {state.isPickupReady && <PickupTag />}
      {state.isSuperBulkOrder && <SuperBulkTag />}
      <View>
        {state.tracking && !state.isOrderComplete && !state.failedSalesStatus && (
          <View testID="collapse-widget" style={styles.toggle}>
            <ExpandAndCollapse color={tarvenIconRed} isExpanded={isExpanded} toggle={onToggle} />
          </View>
        )}
        <Animated.View layout={LinearTransition.springify().damping(15).stiffness(150)}>
          <Card>
            <CardHeader
              order={order}
              branchText={state.branchText}
              onShare={state.canShareOrder ? onShare : undefined}
            />
            {children}
          </Card>
        </Animated.View>
      </View>
      {state.showEPTTag && <KitchenEstimate order={order} />}
      {map}
      <GroupOrderInvoice order={order} />
      {state.showQuestionWidget && asksQuestions && <QuestionWidget />}
      <View style={[styles.divider, { backgroundColor: cedar10 }]} />
      <ContactSupport order={order} />
    </>
  )
}

type OrderPart = { order: PlacedOrder }

/** The kitchen's answer stands on the cart that the order was made from, also while a new group order is open. */
function KitchenEstimate({ order }: OrderPart) {
  const { branch, cartId } = order
  const isAsked = !!branch?.isOrqEptActive && findChannelOfOrder(order)?.place !== 'address' && !!cartId
  const { data: cart, isError, hasTimedOutOrLoaded } = useFetchCartQueryWithTimeout(cartId, isAsked, true)
  return (
    <WaitingTime
      withoutTitle
      waitingTime={branch?.estimatedWaitingTime ?? Infinity}
      cartEpt={isAsked ? cart?.cartEpt : undefined}
      isLoading={!hasTimedOutOrLoaded}
      isError={isError}
      isOrqSupported={branch?.isOrqEptActive}
    />
  )
}

function GroupOrderInvoice({ order: { id, cartId, cartGroupOrder } }: OrderPart) {
  const { t } = useTranslateText()
  const dispatch = useDispatch()
  if (!cartId || !cartGroupOrder) return null
  const open = () => {
    dispatch(viewGroupOrderInvoice(id))
    navigate('GroupOrderDetails', { cartId })
  }
  return <Row icon={<GroupOrderInvoiceIcon />} title={t('orderScreen.groupOrderInvoice')} onPress={open} />
}

/** Only where the chain has a team for it. The customer reaches that of the order's own country. */
function ContactSupport({ order }: OrderPart) {
  const { t } = useTranslateText()
  const { maroon } = useColors()
  const dispatch = useDispatch()
  if (!useSelector(getChosenCountry)?.hasOrderSupport) return null
  return (
    <Row
      title={t('orderScreen.contactSupport')}
      end={<QuestionMarkCircleIcon fillColor={maroon} />}
      onPress={contactCustomerCare(order.countryCode, dispatch)}
    />
  )
}

const styles = StyleSheet.create({
  toggle: { position: 'absolute', top: -23, end: 20 },
  divider: { height: 1, marginHorizontal: 8 },
})
