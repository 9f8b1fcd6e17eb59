import { useSelector } from 'react-redux'
import { getConfiguredCancellationWindowSeconds } from '../selectors/configuration'
import type { PlacedOrder } from '../types/orders'
import { getRemainingCancellationTime } from '../utils/orders'

/** For how many seconds the order can be cancelled, and how many of them are left: 0 or below once they are over. */
export function useCancelWindow({ createdAt }: Pick<PlacedOrder, 'createdAt'>) {
  const cancelWindow = useSelector(getConfiguredCancellationWindowSeconds)
  return { cancelWindow, remaining: getRemainingCancellationTime(createdAt, cancelWindow) }
}
