import type { ReactNode } from 'react'
import { View } from 'react-native'
import { GradientView } from '../../../components/GradientView'
import { CloseButton } from '../../../components/HeaderButtons'
import { Spinner } from '../../../components/Spinner'
import { DefaultStatusBar, RedStatusBar } from '../../../components/StatusBars'
import { useRedStatusBarToggler } from '../../../hooks/useRedStatusBarToggler'
import type { OrderFlow } from '../../../types/orders'
import { getPickupFlow } from '../../../utils/orderChannels'
import { RetryOrderFetch } from '../RetryOrderFetch'
import { OrderSharing } from '../sharing/OrderSharing'
import { useRenewedList } from '../useRenewedList'
import type { FollowedOrder } from './followedOrder'
import { IsBelowNote, TopInset } from './TicketFrame'
import { useFollowedOrder } from './useFollowedOrder'

type Props = {
  id: number
  navigation: Parameters<typeof useRedStatusBarToggler>[0]
  onClose: () => void
  /** Without a `flow` the order is brought to the door. */
  renderTicket: (order: FollowedOrder, flow: OrderFlow | undefined) => ReactNode
}

/** The red page of one order: loading, lost, or its ticket. A lost connection leaves the last answer in sight. */
export function OrderPage({ id, navigation, onClose, renderTicket }: Props) {
  useRenewedList()
  const isShown = useRedStatusBarToggler(navigation)
  const { order, isError, isPending, isFetching, refetch } = useFollowedOrder(id, isShown)
  const retry = isError && <RetryOrderFetch retry={() => void refetch()} loading={isFetching} />
  if (!order)
    return (
      <TopInset style={screen}>
        <View style={corner}>
          <CloseButton onPress={onClose} />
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
      {/* A second distance from the clock would push the PIN out of sight. */}
      <IsBelowNote value={!!retry}>
        <OrderSharing>{renderTicket(order, getPickupFlow(order))}</OrderSharing>
      </IsBelowNote>
    </GradientView>
  )
}

const screen = { flex: 1 }
const corner = { flexDirection: 'row', padding: 12, paddingStart: 8 } as const
const centred = { flex: 1, justifyContent: 'center' } as const
