import { MapMarker } from '../../platform/MapView'
import type { Coordinates } from '../../types/location'
import { CurrentLocationMarkerView, OtherLocationMarkerView } from './markerViews'

type Props = { location: Coordinates & { id?: number; name?: string; isAvailable: boolean }; onPress?: () => void }

// A marker's drawing is fixed after its first draw: when a branch opens or closes, it must be another marker.

export const LocationMarker = ({ location, onPress }: Props) => (
  <MapMarker
    key={String(location.isAvailable)}
    id={String(location.id)}
    coordinate={location}
    label={location.name}
    onPress={onPress}
  >
    <OtherLocationMarkerView isAvailable={location.isAvailable} />
  </MapMarker>
)

export const SelectedLocationMarker = ({ location, onPress }: Props) => (
  <MapMarker
    key={`selectedLocation ${location.id} ${location.isAvailable}`}
    id="selectedLocation"
    coordinate={location}
    label={location.name}
    isAbove
    onPress={onPress}
  >
    <CurrentLocationMarkerView isAvailable={location.isAvailable} />
  </MapMarker>
)
