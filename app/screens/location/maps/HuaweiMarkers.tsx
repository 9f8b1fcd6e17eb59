import { useCallback, useState } from 'react'
import { MarkerIconCapture } from '../../../components/maps/MarkerIconCapture'
import { CurrentLocationMarkerView, OtherLocationMarkerView } from '../../../components/maps/markerViews'
import { HuaweiMarker } from '../../../platform/HuaweiMap'
import type { OrderFlow } from '../../../types/orders'
import type { MapPlace } from './useMapPlaces'

type Shown = { place: MapPlace; isMarked: boolean; onPress?: () => void }

/** Places that look alike share one picture. */
const getLook = ({ place, isMarked }: Shown, flow: OrderFlow | undefined) =>
  `${isMarked ? `marked ${flow}` : 'other'} ${place.isAvailable ? 'open' : 'closed'}`

/** This map takes pictures for markers. `captures` belongs beside the map, `markers` into it. */
export function useHuaweiMarkers(shown: Shown[], flow?: OrderFlow) {
  const [icons, setIcons] = useState<Record<string, string>>({})
  const keep = useCallback((look: string, icon = '') => setIcons(known => ({ ...known, [look]: icon })), [])
  const missing = new Map(shown.map(entry => [getLook(entry, flow), entry] as const))
  for (const look of Object.keys(icons)) missing.delete(look)

  return {
    captures: [...missing].map(([look, entry]) => <Capture key={look} look={look} {...entry} onCapture={keep} />),
    markers: shown.map(entry => {
      const icon = icons[getLook(entry, flow)]
      const { place, isMarked, onPress } = entry
      return icon ? (
        <HuaweiMarker key={`${place.id} ${isMarked}`} coordinate={place} icon={icon} onPress={onPress} />
      ) : null
    }),
  }
}

type CaptureProps = Shown & { look: string; onCapture: (look: string, icon?: string) => void }

function Capture({ look, place: { isAvailable }, isMarked, onCapture }: CaptureProps) {
  const keep = useCallback((icon?: string) => onCapture(look, icon), [look, onCapture])
  const View = isMarked ? CurrentLocationMarkerView : OtherLocationMarkerView
  return (
    <MarkerIconCapture locationId={look} isAvailable={isAvailable} onCapture={keep}>
      <View isAvailable={isAvailable} />
    </MarkerIconCapture>
  )
}
