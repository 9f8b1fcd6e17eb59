import { useSelector } from 'react-redux'
import { useTranslateText } from '../contexts/locale'
import { getConfiguredCancellationWindowSeconds } from '../selectors/configuration'
import type { PlacedOrder } from '../types/orders'
import { getCancelTimerText } from '../utils/cancelTimerText'
import { getRemainingCancellationTime } from '../utils/orders'
import { useCancelOrderTimer } from './useCancelOrderTimer'

/** For how many seconds the order can be cancelled, and how many of them are left: 0 or below once they are over. */
export function useCancelWindow({ createdAt }: Pick<PlacedOrder, 'createdAt'>) {
  const cancelWindow = useSelector(getConfiguredCancellationWindowSeconds)
  return { cancelWindow, remaining: getRemainingCancellationTime(createdAt, cancelWindow) }
}

/** For what shows the time left: it is drawn anew each second until that is over. `timeLeft` says it in words. */
export function useCancelCountdown(order: Pick<PlacedOrder, 'createdAt'>) {
  const { t, locale } = useTranslateText()
  const { cancelWindow, remaining } = useCancelWindow(order)
  useCancelOrderTimer(remaining)
  return { cancelWindow, remaining, timeLeft: getCancelTimerText(Math.max(0, remaining), t, locale) }
}
