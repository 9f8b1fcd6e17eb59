import { useEffect } from 'react'
import { useDispatch, useSelector, useStore } from 'react-redux'
import { isPickupEnabled } from '../../selectors/configuration'
import { getIsCheckingDeliveryEnabledForCurrentLocation, getShouldEnableDelivery } from '../../selectors/location'
import { getIfDeliveryFlow } from '../../selectors/orderFlow'
import { getUserId } from '../../selectors/session'
import { setOrderFlow } from '../../state/location'
import type { RootState } from '../../state/rootReducer'

const isPickupAlone = (state: RootState) =>
  !getIsCheckingDeliveryEnabledForCurrentLocation(state) && !getShouldEnableDelivery(state) && !!isPickupEnabled(state)

/** Where nobody delivers, the customer begins with pickup. Another choice stays. */
export function useDefaultChannel() {
  const dispatch = useDispatch()
  const store = useStore<RootState>()
  const mustPickUp = useSelector(isPickupAlone)
  // Signing out starts the choices of the order anew.
  const userId = useSelector(getUserId)
  useEffect(() => {
    if (mustPickUp && getIfDeliveryFlow(store.getState())) dispatch(setOrderFlow('pickup'))
  }, [dispatch, store, mustPickUp, userId])
}
