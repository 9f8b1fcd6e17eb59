import { useEffect, useRef, useState } from 'react'
import { useReducedMotion } from 'react-native-reanimated'
import type { Coordinates } from '../../types/location'
import { toCoordinates } from '../../utils/location'

/** How long a marker takes to its next place, in milliseconds. */
export const GLIDE = 1000

const between = (from: number, to: number, share: number) => from + (to - from) * share

/** Positions come every few seconds: the marker drives from one to the next instead of jumping. */
export function useGlidingPlace({ latitude, longitude }: Coordinates) {
  const [place, setPlace] = useState<Coordinates>({ latitude, longitude })
  const shown = useRef(place)
  const duration = useReducedMotion() ? 0 : GLIDE

  useEffect(() => {
    const start = toCoordinates(shown.current)
    if (start.latitude === latitude && start.longitude === longitude) return
    const startTime = Date.now()
    let frame = requestAnimationFrame(function drive() {
      const share = duration ? Math.min(1, (Date.now() - startTime) / duration) : 1
      shown.current = {
        latitude: between(start.latitude, latitude, share),
        longitude: between(start.longitude, longitude, share),
      }
      setPlace(shown.current)
      if (share < 1) frame = requestAnimationFrame(drive)
    })
    return () => cancelAnimationFrame(frame)
  }, [latitude, longitude, duration])

  return place
}
