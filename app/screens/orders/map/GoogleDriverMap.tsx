import { useEffect, useRef, useState } from 'react'
import { GLIDE, useGlidingPlace } from '../../../components/maps/useGlidingPlace'
import { useTranslateText } from '../../../contexts/locale'
import { DeliveryLocationIcon } from '../../../icons/places'
import { MapMarker, MapView } from '../../../platform/MapView'
import type { MapHandle } from '../../../platform/MapView.types'
import { getRegionAround } from '../../../platform/mercator'
import type { Coordinates } from '../../../types/location'
import { screenHeight, screenWidth } from '../../../utils/layoutSizes'
import { getInsets, hasMoved, SMALL_MAP_HEIGHT, type DriverMapProps } from './driverMapView'
import { DriverMarkerView } from './DriverMarkerView'

const DRIVER = 'driver_marker'
const DELIVERY = 'driver-marker'

/** Until a map that grows has its new size, in milliseconds. */
const FIT_DELAY = 300

export function GoogleDriverMap({ driverStatus, isExpanded, orderId, coveredHeight }: DriverMapProps) {
  const map = useRef<MapHandle>(null)
  const [isReady, setIsReady] = useState(false)
  const framed = useRef({ isExpanded, driverStatus, coveredHeight })

  useEffect(() => {
    const before = framed.current
    const isChanged =
      before.isExpanded !== isExpanded || before.driverStatus !== driverStatus || before.coveredHeight !== coveredHeight
    // It opens with both in sight.
    if (!isReady || !isChanged) return
    framed.current = { isExpanded, driverStatus, coveredHeight }
    const isMoving = hasMoved(before.driverStatus, driverStatus)
    if (orderId && isExpanded && before.isExpanded && !isMoving) return
    const fit = () => map.current?.fitToMarkers([DELIVERY, DRIVER], getInsets(isExpanded, coveredHeight))
    const timer = setTimeout(fit, isMoving ? GLIDE + FIT_DELAY : FIT_DELAY)
    return () => clearTimeout(timer)
  }, [isReady, isExpanded, driverStatus, orderId, coveredHeight])

  const { latitude, longitude, order } = driverStatus
  // The map looks at this only when it begins, or begins anew.
  const start = getRegionAround(
    order ? [driverStatus, order] : [driverStatus],
    { width: screenWidth, height: isExpanded ? screenHeight : SMALL_MAP_HEIGHT },
    getInsets(isExpanded, coveredHeight),
  )
  return (
    <MapView
      ref={map}
      initialRegion={start}
      isStill={!isExpanded}
      canTurn={isExpanded}
      onReady={() => setIsReady(true)}
    >
      {order && (
        <MapMarker id={DELIVERY} coordinate={order}>
          <DeliveryLocationIcon />
        </MapMarker>
      )}
      <Driver place={{ latitude: latitude || 0, longitude: longitude || 0 }} />
    </MapView>
  )
}

function Driver({ place }: { place: Coordinates }) {
  const { t } = useTranslateText()
  return (
    <MapMarker id={DRIVER} coordinate={useGlidingPlace(place)} label={t('labels.driver')} isMoving>
      <DriverMarkerView isPulsing />
    </MapMarker>
  )
}
