import type { StackScreenProps } from '@react-navigation/stack'
import { View } from 'react-native'
import { GradientView } from '../../../components/GradientView'
import { CloseButton } from '../../../components/HeaderButtons'
import { RetryOrderFetch } from '../../../components/orders/RetryOrderFetch'
import { Spinner } from '../../../components/Spinner'
import { DefaultStatusBar, RedStatusBar } from '../../../components/StatusBars'
import { useRedStatusBarToggler } from '../../../hooks/useRedStatusBarToggler'
import type { RootRoutes } from '../../../types/routes'
import { OrderSharing } from '../sharing/OrderSharing'
import { DeliveryOrder } from './DeliveryOrder'
import { PickupOrder } from './PickupOrder'
import { getPickupFlow } from './pickupFlow'
import { closeTicket, TopInset } from './TicketFrame'
import { useFollowedOrder } from './useFollowedOrder'

/** Follows one order from its payment to the customer's hands. */
export function Order({ navigation, route }: StackScreenProps<RootRoutes, 'Order'>) {
  const { id } = route.params
  const isShown = useRedStatusBarToggler(navigation)
  const { order, isError, isPending, isFetching, refetch } = useFollowedOrder(id, isShown)

  const flow = order && getPickupFlow(order)
  const retry = isError && <RetryOrderFetch retry={() => void refetch()} loading={isFetching} />
  if (!order)
    return (
      <TopInset style={screen}>
        <View style={corner}>
          <CloseButton onPress={closeTicket} />
        </View>
        <View style={centred}>
          {retry}
          {isPending && <Spinner size="large" theme="dark" />}
        </View>
      </TopInset>
    )
  return (
    <GradientView styles={screen}>
      {isShown ? <RedStatusBar /> : <DefaultStatusBar />}
      {retry && <TopInset>{retry}</TopInset>}
      <OrderSharing>{flow ? <PickupOrder order={order} flow={flow} /> : <DeliveryOrder order={order} />}</OrderSharing>
    </GradientView>
  )
}

const screen = { flex: 1 }
const corner = { flexDirection: 'row', padding: 12, paddingStart: 8 } as const
const centred = { flex: 1, justifyContent: 'center' } as const
