import { useEffect, useRef } from 'react'
import { useSelector } from 'react-redux'
import { showDialog } from '../../platform/dialogs'
import { getDeliveryAvailabilityMessage, getDeliveryAvailabilityStatus } from '../../selectors/location'
import { DELIVERY_AVAILABILITY } from '../../utils/location'

/** Says that no branch can deliver, but only if that is the first thing the screen hears of the delivery. */
export function useDeliveryUnavailable(isSuppressed: boolean) {
  const status = useSelector(getDeliveryAvailabilityStatus)
  const message = useSelector(getDeliveryAvailabilityMessage)
  const isFirst = useRef(true)

  useEffect(() => {
    if (!status) return
    if (status === DELIVERY_AVAILABILITY.NO_BRANCH && isFirst.current && !isSuppressed)
      void showDialog({ message: message ?? '' })
    isFirst.current = false
    // eslint-disable-next-line react-hooks/exhaustive-deps -- coming back to the screen is no news
  }, [status, message])
}
