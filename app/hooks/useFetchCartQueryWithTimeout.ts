import { useQuery } from '@tanstack/react-query'
import { useEffect, useState } from 'react'
import { useDispatch } from 'react-redux'
import { useFetchLatestCartId } from '../api/activeCart'
import { estimateQuery, onEstimateAsked } from '../api/estimateCart'
import { orqRequestFailedOrTimeout, orqRequestSuccess } from '../state/analytics'

const POLL_INTERVAL = 3000
const MAX_POLLS = 51

/**
 * Asks for a cart until the kitchen has put its estimate on it, or gives up. In a group order it asks for the group's
 * cart, unless the one given is that of an order placed before. What was counted and found lasts as long as the screen, also when the cart changes.
 */
export function useFetchCartQueryWithTimeout(id: number | null | undefined, enabled: boolean, isPlaced = false) {
  const dispatch = useDispatch()
  const [misses, setMisses] = useState(0)
  const [hasLoaded, setHasLoaded] = useState(false)
  const maxRetriesExceeded = misses > MAX_POLLS

  const groupCartId = useFetchLatestCartId()
  const cartId = (isPlaced ? undefined : groupCartId) ?? id ?? undefined
  const isRunning = enabled && cartId !== undefined
  const { data, isError } = useQuery({
    ...estimateQuery(cartId),
    enabled: isRunning,
    refetchInterval: ({ state }) => !state.data?.cartEpt && !maxRetriesExceeded && POLL_INTERVAL,
  })

  useEffect(() => {
    if (!isRunning) return undefined
    return onEstimateAsked(cartId, cart => {
      if (cart?.cartEpt) {
        setHasLoaded(true)
        dispatch(orqRequestSuccess())
      } else setMisses(count => count + 1)
    })
  }, [isRunning, cartId, dispatch])

  useEffect(() => {
    if (misses > MAX_POLLS) dispatch(orqRequestFailedOrTimeout())
  }, [misses, dispatch])

  return { data, isError, maxRetriesExceeded, hasTimedOutOrLoaded: !isRunning || hasLoaded || maxRetriesExceeded }
}
