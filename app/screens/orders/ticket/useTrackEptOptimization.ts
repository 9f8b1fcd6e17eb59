import { useEffect } from 'react'
import { useDispatch, useStore } from 'react-redux'
import { getConfiguredCancellationWindowSeconds } from '../../../selectors/configuration'
import { getPickupRestaurant } from '../../../selectors/orderFlow'
import { getCurrentOrders, isEptOrderIdTracked } from '../../../selectors/orders'
import { trackEptOptimization } from '../../../state/analytics'
import { setEptOptimizationTracked } from '../../../state/orders'
import type { RootState } from '../../../state/rootReducer'
import type { PlacedOrder } from '../../../types/orders'
import { getWaitingTimeDifference } from '../../../utils/waitingTime'

/** Reports once for each order how well its promised time fits what the branch had named. */
export function useTrackEptOptimization({ id, createdAt, pickupAt }: PlacedOrder) {
  const dispatch = useDispatch()
  const store = useStore<RootState>()
  useEffect(() => {
    const state = store.getState()
    const branch = getPickupRestaurant(state)
    if (!branch || getCurrentOrders(state)[0]?.id !== id || isEptOrderIdTracked(state) === id) return
    const cancelWindow = getConfiguredCancellationWindowSeconds(state)
    const timeDifference = getWaitingTimeDifference(createdAt, pickupAt, branch.waitingTime, cancelWindow)
    dispatch(trackEptOptimization({ orderId: id, isEptAccurate: timeDifference === 0, timeDifference }))
    dispatch(setEptOptimizationTracked(id))
  }, [createdAt, dispatch, id, pickupAt, store])
}
