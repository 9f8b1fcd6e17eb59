/*
 * Gives Huawei's map its markers, which need a picture each instead of a drawn view. A look
 * without a picture is drawn once by Capture beside the map; its picture comes back through keep
 * into icons, and the next render gives it to all markers of that look. Until then those markers
 * are left out.
 */
import { memo, useCallback, useState } from 'react'
import { MarkerIconCapture } from '../../../components/maps/MarkerIconCapture'
import { CurrentLocationMarkerView, OtherLocationMarkerView } from '../../../components/maps/markerViews'
import { HuaweiMarker } from '../../../platform/HuaweiMap'
import type { OrderFlow } from '../../../types/orders'
import type { MapPlace } from './useMapPlaces'

type Shown = {
  place: MapPlace
  isMarked: boolean
  /** Where it stands in the list. */
  index?: number
}

type Press = (index: number) => void

/** Places that look alike share one picture. */
const getLook = ({ place, isMarked }: Shown, flow: OrderFlow | undefined) =>
  `${isMarked ? `marked ${flow}` : 'other'} ${place.isAvailable ? 'open' : 'closed'}`

/** This map takes pictures for markers. `captures` belongs beside the map, `markers` into it. */
export function useHuaweiMarkers(shown: Shown[], flow?: OrderFlow, onPress?: Press) {
  const [icons, setIcons] = useState<Record<string, string>>({})
  // Several captures may end before the next render, so each adds to the latest record. A capture
  // without a picture is kept as an empty string.
  const keep = useCallback((look: string, icon = '') => setIcons(known => ({ ...known, [look]: icon })), [])
  // Keyed by look, so 200 open branches and a marked one need two captures, not 201.
  const missing = new Map(shown.map(entry => [getLook(entry, flow), entry] as const))
  // The key decides, not the picture: a look whose capture brought nothing isn't tried again, and
  // its markers stay away.
  for (const look of Object.keys(icons)) missing.delete(look)

  return {
    captures: [...missing].map(([look, entry]) => <Capture key={look} look={look} {...entry} onCapture={keep} />),
    markers: shown.map(entry => {
      const icon = icons[getLook(entry, flow)]
      const { place, isMarked, index } = entry
      // With isMarked in the key, a place that becomes marked gets a new marker instead of a
      // changed one.
      const key = `${place.id} ${isMarked}`
      return icon ? <Marker key={key} place={place} icon={icon} index={index} onPress={onPress} /> : null
    }),
  }
}

type MarkerProps = Omit<Shown, 'isMarked'> & { icon: string; onPress?: Press }

/** One of hundreds, which needn't be drawn with each of the others. */
const Marker = memo(function Marker({ place, icon, index, onPress }: MarkerProps) {
  const press = onPress && index !== undefined ? () => onPress(index) : undefined
  return <HuaweiMarker coordinate={place} icon={icon} onPress={press} />
})

type CaptureProps = Shown & { look: string; onCapture: (look: string, icon?: string) => void }

function Capture({ look, place: { isAvailable }, isMarked, onCapture }: CaptureProps) {
  // Binds the look and stays the same function between renders, as the keep it calls never
  // changes.
  const keep = useCallback((icon?: string) => onCapture(look, icon), [look, onCapture])
  const View = isMarked ? CurrentLocationMarkerView : OtherLocationMarkerView
  return (
    <MarkerIconCapture locationId={look} isAvailable={isAvailable} onCapture={keep}>
      <View isAvailable={isAvailable} />
    </MarkerIconCapture>
  )
}
