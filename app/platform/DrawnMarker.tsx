import { createContext, useContext, useEffect } from 'react'
import { Pressable } from 'react-native'
import type { Coordinates } from '../types/location'
import type { MapMarkerProps } from './MapView.types'

/** What a marker needs of the map around it: where its place is on the screen, and to be known by its id. */
export const MarkerContext = createContext<{
  toPixel: (place: Coordinates) => [number, number]
  size: { width: number; height: number }
  places: Map<string, Coordinates>
} | null>(null)

/** A marker on the browser's map. */
export function DrawnMarker({ id, coordinate, label, onPress, children }: MapMarkerProps) {
  const map = useContext(MarkerContext)
  const places = map?.places
  useEffect(() => {
    places?.set(id, coordinate)
    return () => void places?.delete(id)
  }, [places, id, coordinate])

  if (!map) return null
  const [x, y] = map.toPixel(coordinate)
  // The keyboard doesn't walk to places beyond the edge.
  const isInSight = x >= 0 && y >= 0 && x <= map.size.width && y <= map.size.height
  const transform = `translate(${x}px, ${y}px) translate(-50%, -50%)`
  return (
    <div
      className="pigeon-click-block"
      style={{ position: 'absolute', pointerEvents: 'auto', transform, visibility: isInSight ? 'visible' : 'hidden' }}
    >
      {onPress ? (
        <Pressable accessibilityRole="button" accessibilityLabel={label} onPress={onPress}>
          {children}
        </Pressable>
      ) : (
        children
      )}
    </div>
  )
}
