import { useSelector } from 'react-redux'
import { getConfiguredCancellationWindowSeconds } from '../selectors/configuration'
import { getRemainingCancellationTime } from '../utils/orders'
import { useCancelOrderTimer } from './useCancelOrderTimer'

/** The seconds in which the order can still be cancelled, counted down; 0 or below once they are over. */
export function useCancelWindow(createdAt: number) {
  const seconds = getRemainingCancellationTime(createdAt, useSelector(getConfiguredCancellationWindowSeconds))
  useCancelOrderTimer(seconds)
  return seconds
}
