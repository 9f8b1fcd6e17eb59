import { useEffect, type RefObject } from 'react'
import { useStore } from 'react-redux'
import { getBranchMenuLoading } from '../../selectors/menus'
import {
  getConfirmedBranch,
  getConfirmedOrderFlow,
  getOrderFlow,
  getSelectedRestaurant,
} from '../../selectors/orderFlow'
import { selectPickupRestaurant } from '../../state/location'
import { checkOrderFlowAsync } from '../../state/locationRequests'
import type { RootState } from '../../state/rootReducer'
import { restoreAvailability } from './availability'

/** What was only looked at must not be ordered from: when the screen closes, the confirmed choice counts again. */
export function useLeaveLocation(isReplacedByForm: RefObject<boolean>) {
  const store = useStore<RootState>()
  useEffect(
    () => () => {
      // The form goes on with the point that the map has just asked about.
      if (isReplacedByForm.current) return
      const state = store.getState()
      const selected = getSelectedRestaurant(state)
      const confirmed = getConfirmedBranch(state)
      const isOnlyLookedAt = selected && confirmed && selected.id !== confirmed.id && !getBranchMenuLoading(state)
      if (isOnlyLookedAt && getOrderFlow(state) === getConfirmedOrderFlow(state))
        store.dispatch(selectPickupRestaurant(confirmed))
      restoreAvailability(store)
      store.dispatch(checkOrderFlowAsync())
    },
    [store, isReplacedByForm],
  )
}
