import { useEffect } from 'react'
import { useDispatch } from 'react-redux'
import { checkOrderFlowAsync } from '../../state/locationRequests'

/** For each screen on which the customer turns to another place: says when it has closed. */
export function useLeaveLocation() {
  const dispatch = useDispatch()
  useEffect(() => () => void dispatch(checkOrderFlowAsync()), [dispatch])
}
