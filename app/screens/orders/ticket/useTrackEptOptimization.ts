import { useEffect } from 'react'
import { useDispatch, useStore } from 'react-redux'
import { useCancelWindow } from '../../../hooks/useCancelWindow'
import { getPickupRestaurant } from '../../../selectors/orderFlow'
import { getCurrentOrders, isEptOrderIdTracked } from '../../../selectors/orders'
import { trackEptOptimization } from '../../../state/analytics'
import { setEptOptimizationTracked } from '../../../state/orders'
import type { RootState } from '../../../state/rootReducer'
import type { PlacedOrder } from '../../../types/orders'
import { getWaitingTimeDifference } from '../../../utils/waitingTime'

/** Reports once for each order how well its promised time fits what the branch had named. */
export function useTrackEptOptimization(order: PlacedOrder) {
  const { id, createdAt, pickupAt } = order
  const { cancelWindow } = useCancelWindow(order)
  const dispatch = useDispatch()
  const store = useStore<RootState>()
  useEffect(() => {
    const state = store.getState()
    const branch = getPickupRestaurant(state)
    if (!branch || getCurrentOrders(state)[0]?.id !== id || isEptOrderIdTracked(state) === id) return
    const timeDifference = getWaitingTimeDifference(createdAt, pickupAt, branch.waitingTime, cancelWindow)
    dispatch(trackEptOptimization({ orderId: id, isEptAccurate: timeDifference === 0, timeDifference }))
    dispatch(setEptOptimizationTracked(id))
  }, [cancelWindow, createdAt, dispatch, id, pickupAt, store])
}
