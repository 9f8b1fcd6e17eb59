import { useMemo, useState } from 'react'
import { MarkerIconCapture } from '../../../components/maps/MarkerIconCapture'
import { useGlidingPlace } from '../../../components/maps/useGlidingPlace'
import { useHuaweiMapKit } from '../../../components/maps/useHuaweiMapKit'
import { DeliveryLocationIcon } from '../../../icons/places'
import { HuaweiMap, HuaweiMarker } from '../../../platform/HuaweiMap'
import type { Coordinates } from '../../../types/location'
import { screenHeight, screenWidth } from '../../../utils/layoutSizes'
import { DEFAULT_LOCATION, toCoordinates } from '../../../utils/location'
import { calculateCameraPositionForMarkers, calculateZoomFromDelta, DEFAULT_DELTAS } from '../../../utils/mapView'
import { getInsets, SMALL_MAP_HEIGHT, type DriverMapProps } from './driverMapView'
import { DriverMarkerView } from './DriverMarkerView'

/** Huawei's map takes pictures for markers and wants to be told where to look. */
export function HuaweiDriverMap({ driverStatus, isExpanded, coveredHeight }: DriverMapProps) {
  const isKitReady = useHuaweiMapKit()
  const [isLoaded, setIsLoaded] = useState(false)
  const [driverIcon, setDriverIcon] = useState<string>()
  const [deliveryIcon, setDeliveryIcon] = useState<string>()
  const { latitude, longitude, order } = driverStatus

  const camera = useMemo(() => {
    if (!isLoaded) {
      const target = {
        latitude: latitude || DEFAULT_LOCATION.latitude,
        longitude: longitude || DEFAULT_LOCATION.longitude,
      }
      return { target, zoom: calculateZoomFromDelta(DEFAULT_DELTAS.latitudeDelta) }
    }
    const points = [{ latitude, longitude }, ...(order ? [toCoordinates(order)] : [])]
    const height = isExpanded ? screenHeight : SMALL_MAP_HEIGHT
    return calculateCameraPositionForMarkers(points, getInsets(isExpanded, coveredHeight), screenWidth, height)
  }, [isLoaded, latitude, longitude, order, isExpanded, coveredHeight])

  if (!isKitReady) return null
  return (
    <>
      <HuaweiMap
        camera={camera}
        animationDuration={500}
        gesturesEnabled={isExpanded}
        onReady={() => setIsLoaded(true)}
        style={{ flex: 1 }}
      >
        {isLoaded && !!driverIcon && <Driver place={driverStatus} icon={driverIcon} />}
        {isLoaded && order && !!deliveryIcon && <HuaweiMarker coordinate={order} icon={deliveryIcon} />}
      </HuaweiMap>
      {isLoaded && (
        <MarkerIconCapture onCapture={setDriverIcon} locationId="driver" isAvailable>
          <DriverMarkerView />
        </MarkerIconCapture>
      )}
      {isLoaded && order && (
        <MarkerIconCapture onCapture={setDeliveryIcon} locationId="delivery" isAvailable>
          <DeliveryLocationIcon />
        </MarkerIconCapture>
      )}
    </>
  )
}

const Driver = ({ place, icon }: { place: Coordinates; icon: string }) => (
  <HuaweiMarker coordinate={useGlidingPlace(place)} icon={icon} />
)
