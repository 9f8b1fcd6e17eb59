import { focusManager } from '@tanstack/react-query'
import { useEffect } from 'react'
import { useDispatch } from 'react-redux'
import { orderDriverStatusFetch } from '../state/orders'

/** Also stands in until the configuration has arrived, whose setting is 0 before. */
const DEFAULT_INTERVAL = 10_000

/** Asks where the driver is, at once and at each interval: for a customer who looks at an order on its way. */
export function usePollDriverStatus(orderNumber: string | undefined, interval: number, isWanted: boolean) {
  const dispatch = useDispatch()

  useEffect(() => {
    if (!isWanted || !orderNumber) return
    const ask = () => {
      if (focusManager.isFocused()) dispatch(orderDriverStatusFetch(orderNumber))
    }
    ask()
    const timer = setInterval(ask, interval > 0 ? interval : DEFAULT_INTERVAL)
    const stopListening = focusManager.subscribe(ask)
    return () => {
      clearInterval(timer)
      stopListening()
    }
    // eslint-disable-next-line react-hooks/exhaustive-deps -- a changed interval counts from the next start
  }, [dispatch, isWanted, orderNumber])
}
