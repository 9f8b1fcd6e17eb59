import { useMemo, useState } from 'react'
import type { LocationChoice } from '../../contexts/location'
import { DEFAULT_DELIVERY_DELTAS, PICK_UP_DELTAS } from '../../utils/mapView'

/** What the location screens share, for the root to lend it. */
export function useLocation(): LocationChoice {
  const [deliveryDelta, setDeliveryDelta] = useState<LocationChoice['deliveryDelta']>(DEFAULT_DELIVERY_DELTAS)
  const [pickupDelta, setPickupDelta] = useState<LocationChoice['pickupDelta']>(PICK_UP_DELTAS)
  const [gpsEnabled, setGpsEnabled] = useState(false)
  const [replaceTo, setReplaceTo] = useState<LocationChoice['replaceTo']>('')
  return useMemo(
    () => ({
      deliveryDelta,
      setDeliveryDelta,
      pickupDelta,
      setPickupDelta,
      gpsEnabled,
      setGpsEnabled,
      replaceTo,
      setReplaceTo,
    }),
    [deliveryDelta, pickupDelta, gpsEnabled, replaceTo],
  )
}
