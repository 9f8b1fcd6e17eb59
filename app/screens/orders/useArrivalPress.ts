import { useEffect } from 'react'
import { useDispatch } from 'react-redux'
import { useLeadingPress } from '../../hooks/useLeadingPress'
import { useWatchGPSPermissions } from '../../hooks/useWatchGPSPermissions'
import { analyticsFirebaseArrivalFlowEvent, FirebaseArrivalFlowEvents } from '../../state/analytics'
import { customerArrivalLoadingComplete } from '../../state/orders'

/** For "I have arrived": tells the branch, or first asks to be allowed where the customer stands. */
export function useArrivalPress(orderId: number, tellBranch: () => void) {
  const dispatch = useDispatch()
  const { gpsEnabled, fetchLocationWithPermission } = useWatchGPSPermissions(false)
  // The screen before may have left its mark.
  useEffect(() => void dispatch(customerArrivalLoadingComplete()), [dispatch])

  return useLeadingPress(() => {
    if (gpsEnabled) tellBranch()
    else fetchLocationWithPermission(true)
    const event = gpsEnabled
      ? FirebaseArrivalFlowEvents.ARRIVED_BUTTON_CLICKED
      : FirebaseArrivalFlowEvents.ARRIVED_BUTTON_LOCATION_PERMISSIONS
    dispatch(analyticsFirebaseArrivalFlowEvent({ orderId, event }))
  })
}
