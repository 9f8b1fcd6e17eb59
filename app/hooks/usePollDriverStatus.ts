import { focusManager } from '@tanstack/react-query'
import { useEffect } from 'react'
import { useDispatch } from 'react-redux'
import { orderDriverStatusFetch } from '../state/orders'
import { DEFAULT_MAP_VIEW_UPDATE_FREQUENCY } from '../utils/configuration'
import { SECOND } from '../utils/durations'

/** Asks where the driver is, at once and at each interval: for a customer who looks at an order on its way. */
export function usePollDriverStatus(orderNumber: string | undefined, interval: number, isWanted: boolean) {
  const dispatch = useDispatch()

  useEffect(() => {
    if (!isWanted || !orderNumber) return
    const ask = () => {
      if (focusManager.isFocused()) dispatch(orderDriverStatusFetch(orderNumber))
    }
    ask()
    // The setting is 0 until the configuration has arrived.
    const timer = setInterval(ask, interval > 0 ? interval : DEFAULT_MAP_VIEW_UPDATE_FREQUENCY * SECOND)
    const stopListening = focusManager.subscribe(ask)
    return () => {
      clearInterval(timer)
      stopListening()
    }
    // eslint-disable-next-line react-hooks/exhaustive-deps -- a changed interval counts from the next start
  }, [dispatch, isWanted, orderNumber])
}
