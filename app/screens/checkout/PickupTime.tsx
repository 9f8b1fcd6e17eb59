import { useIsMutating } from '@tanstack/react-query'
import { useAtomValue } from 'jotai'
import { useSelector } from 'react-redux'
import { QUERY_KEYS } from '../../api/queryClient'
import { WaitingTime } from '../../components/orders/WaitingTime'
import { useFetchCartQueryWithTimeout } from '../../hooks/useFetchCartQueryWithTimeout'
import { getBranchByOrderFlow } from '../../selectors/orderRequests'
import { cartResponseAtom } from '../../state/atoms'

/** When the order will be ready: the kitchen's word for this very basket, or the branch's for any. */
export function PickupTime({ waitingTime }: { waitingTime: number | undefined }) {
  const isOrqSupported = !!useSelector(getBranchByOrderFlow)?.isOrqEptActive
  const estimateCart = useAtomValue(cartResponseAtom)
  const isCreatingCart = useIsMutating({ mutationKey: [QUERY_KEYS.CREATE_CART] }) > 0
  const { data, isError, hasTimedOutOrLoaded } = useFetchCartQueryWithTimeout(estimateCart?.id, isOrqSupported)
  const isLoading = !hasTimedOutOrLoaded || isCreatingCart
  return (
    <WaitingTime
      waitingTime={waitingTime}
      cartEpt={data?.cartEpt}
      // Nobody calculates any more.
      isError={isOrqSupported && (isError || (!isLoading && !data?.cartEpt))}
      isLoading={isLoading}
      isOrqSupported={isOrqSupported}
    />
  )
}
