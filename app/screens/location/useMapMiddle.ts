import { useRef, useState } from 'react'
import type { Coordinates } from '../../types/location'
import { calculateDistance } from '../../utils/location'
import { useAvailabilityOf } from './useAvailabilityOf'

/** Metres. A smaller move may be a rounding of the map, which then doesn't tell that it has come to rest. */
const SMALLEST_MOVE = 2

/**
 * The point in the middle of the map, once it has come to rest. While it moves, what is known of the last point must not
 * be taken for what lies under the pin.
 */
export function useMapMiddle(isDeliveryPoint: boolean) {
  const [selectedLocation, setSelectedLocation] = useState<Coordinates>()
  const [isMoving, setIsMoving] = useState(false)
  // The map may tell its next step before the screen is drawn anew.
  const last = useRef<Coordinates>(undefined)
  useAvailabilityOf(isDeliveryPoint ? selectedLocation : undefined)

  return {
    selectedLocation,
    isMoving,
    onMoving: (point: Coordinates) =>
      setIsMoving(!!last.current && calculateDistance(last.current, point) > SMALLEST_MOVE),
    onChangeLocation: (point: Coordinates) => {
      last.current = point
      setSelectedLocation(point)
      setIsMoving(false)
    },
  }
}
