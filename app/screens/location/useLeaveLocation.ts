import { useEffect } from 'react'
import { useDispatch } from 'react-redux'
import { getOpenRoutes } from '../../platform/navigation'
import { checkOrderFlowAsync } from '../../state/locationRequests'

/** On these the customer chooses where to order. One may take the place of another. */
const choices = ['Location', 'PickupLocationList', 'SavedLocationForm']

/** For each of them: says when the last one has closed. */
export function useLeaveLocation() {
  const dispatch = useDispatch()
  useEffect(
    () => () => {
      if (!getOpenRoutes().some(route => choices.includes(route))) dispatch(checkOrderFlowAsync())
    },
    [dispatch],
  )
}
