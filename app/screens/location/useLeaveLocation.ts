import { useEffect } from 'react'
import { useDispatch } from 'react-redux'
import { checkOrderFlowAsync } from '../../state/locationRequests'
import { isChoosingPlace } from '../../workflows/location/basketChange'

/** For each screen on which the customer turns to another place: says when the last one has closed. */
export function useLeaveLocation() {
  const dispatch = useDispatch()
  useEffect(
    () => () => {
      if (!isChoosingPlace()) dispatch(checkOrderFlowAsync())
    },
    [dispatch],
  )
}
