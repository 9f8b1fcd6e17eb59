import type { StackScreenProps } from '@react-navigation/stack'
import { useSelector } from 'react-redux'
import { useFetchOrderQuery, useOrderWithDriverStatus } from '../../../api/orders'
import { GradientView } from '../../../components/GradientView'
import { RetryOrderFetch } from '../../../components/orders/RetryOrderFetch'
import { Spinner } from '../../../components/Spinner'
import { DefaultStatusBar, RedStatusBar } from '../../../components/StatusBars'
import { usePollDriverStatus } from '../../../hooks/usePollDriverStatus'
import { useRedStatusBarToggler } from '../../../hooks/useRedStatusBarToggler'
import { getMapViewUpdateFrequency } from '../../../selectors/configuration'
import { ordersByIdSelector } from '../../../selectors/orders'
import type { RootRoutes } from '../../../types/routes'
import { DeliveryOrder } from './DeliveryOrder'
import { PickupOrder } from './PickupOrder'
import { getPickupFlow } from './pickupFlow'
import { TopInset } from './TicketFrame'

/** Follows one order from its payment to the customer's hands. */
export function Order({ navigation, route }: StackScreenProps<RootRoutes, 'Order'>) {
  const { id } = route.params
  const isShown = useRedStatusBarToggler(navigation)
  const { data, isError, isPending, isFetching, refetch } = useFetchOrderQuery(id)
  const listed = useSelector(ordersByIdSelector)[id]
  // At a counter without a signal, what the list knows of the order is better than no PIN.
  const known = data ? data.statusHistory && data.order : isError ? listed : undefined
  const order = useOrderWithDriverStatus(known)
  usePollDriverStatus(order?.tarvenIdentifier, order?.delivery?.status, useSelector(getMapViewUpdateFrequency), isShown)

  const flow = order && getPickupFlow(order)
  const retry = isError && <RetryOrderFetch retry={() => void refetch()} loading={isFetching} />
  if (!order)
    return (
      <TopInset style={centred}>
        {retry}
        {isPending && <Spinner size="large" theme="dark" />}
      </TopInset>
    )
  return (
    <GradientView styles={screen}>
      {isShown ? <RedStatusBar /> : <DefaultStatusBar />}
      {retry && <TopInset>{retry}</TopInset>}
      {flow ? <PickupOrder order={order} flow={flow} /> : <DeliveryOrder order={order} />}
    </GradientView>
  )
}

const screen = { flex: 1 }
const centred = { flex: 1, justifyContent: 'center' } as const
