/*
 * Draws the places of useMapPlaces on Huawei's map, once its kit is ready. The camera is a prop
 * that changes with the aim, not with the customer's own moves; these go through settle to the
 * screen and into the span kept in LocationContext. That span is in degrees, as on Google's map,
 * so getZoom and getSpan translate between it and the zoom of this kit. Through mapRef the screen
 * moves and photographs the map without knowing which kind it is.
 */
import { useContext, useImperativeHandle, useMemo, useRef, useState } from 'react'
import { View } from 'react-native'
import { useHuaweiMapKit } from '../../../components/maps/useHuaweiMapKit'
import { LocationContext } from '../../../contexts/location'
import { HuaweiMap } from '../../../platform/HuaweiMap'
import type { HuaweiCamera, HuaweiMapHandle } from '../../../platform/HuaweiMap.types'
import type { Coordinates, MapSpan } from '../../../types/location'
import { SAUDI_ARABIA_DELIVERY_RANGE_COORDINATES, toCoordinates } from '../../../utils/location'
import type { SnapshotMap } from '../../../utils/mapSnapshot'
import { calculateZoomFromDelta, DEFAULT_DELTAS } from '../../../utils/mapView'
import { goesToAddress } from '../../../utils/orderChannels'
import { useHuaweiMarkers } from './HuaweiMarkers'
import type { LocationMapProps } from './LocationMap.types'
import { locationMapStyles as styles } from './locationMapStyles'
import { MapOverlays } from './MapOverlays'
import { useMapPlaces } from './useMapPlaces'

/** Without a position the whole country is shown. */
const FAR = 6
/** This kit's maps count their zoom from another size of the world than spans do. */
const OFFSET = 3

/**
 * A delta of 0, below 0 or NaN fails the comparison and gives the default zoom, as no logarithm
 * could be taken of it.
 */
export const getZoom = ({ latitudeDelta }: MapSpan) =>
  calculateZoomFromDelta(latitudeDelta > 0 ? latitudeDelta : DEFAULT_DELTAS.latitudeDelta) + OFFSET

/** The way back: the zoom that the customer has chosen is found again at the next visit. */
export function getSpan(zoom: number | undefined): MapSpan {
  // OFFSET goes off twice, once for getZoom and once for the 3 that calculateZoomFromDelta adds
  // itself. Zoom 15 gives 360 / 2^9, about 0.703; without a zoom it is 360 / 2^12, about 0.088.
  const delta = 360 / 2 ** (zoom === undefined ? 12 : zoom - 2 * OFFSET)
  return { latitudeDelta: delta, longitudeDelta: delta }
}

/**
 * In degrees. At zoom 21.3 the span is about 0.0089, so a drift of 0.01 in the zoom changes it by
 * some 0.00006 and isn't stored.
 */
const SMALLEST_CHANGE = 0.0001

const isPoint = ({ latitude, longitude }: Coordinates) => Number.isFinite(latitude) && Number.isFinite(longitude)

/** The map on phones that have only Huawei's services. */
export function HMSLocationMap(props: LocationMapProps) {
  const { mapRef, orderingFlow, onMoving, onChangeLocation, customerLocation, setMapLoaded } = props
  const { deliveryDelta, setDeliveryDelta, pickupDelta, setPickupDelta, gpsEnabled } = useContext(LocationContext)
  const isDelivery = goesToAddress(orderingFlow)
  const [span, setSpan] = isDelivery ? [deliveryDelta, setDeliveryDelta] : [pickupDelta, setPickupDelta]

  const map = useRef<HuaweiMapHandle>(null)
  const isReady = useHuaweiMapKit()
  const [isFromAbove, setIsFromAbove] = useState(false)
  const { others, marked, centre, mark } = useMapPlaces(props)
  // The marked place has no index, so pressing it does nothing; the others pass theirs to mark.
  const { captures, markers } = useHuaweiMarkers(
    [...others.map(other => ({ ...other, isMarked: false })), ...(marked ? [{ place: marked, isMarked: true }] : [])],
    orderingFlow,
    mark,
  )

  const aim = centre ?? customerLocation
  // Taken apart into two numbers, so that the memo below compares values: an equal point in a new
  // object makes no new camera.
  const { latitude, longitude } = isPoint(aim) ? aim : SAUDI_ARABIA_DELIVERY_RANGE_COORDINATES
  const camera = useMemo<HuaweiCamera>(
    () => ({ target: { latitude, longitude }, zoom: gpsEnabled ? getZoom(span) : FAR }),
    // eslint-disable-next-line react-hooks/exhaustive-deps -- the span also follows the customer's own zoom, which stays
    [isReady, latitude, longitude, gpsEnabled, isDelivery],
  )

  // While the kit isn't ready the screen finds null in mapRef. Afterwards map.current is read at
  // each call, so without a mounted map a move does nothing and a snapshot gives an empty string.
  useImperativeHandle<SnapshotMap | null, SnapshotMap | null>(
    mapRef,
    () =>
      isReady
        ? {
            animateToRegion: region =>
              void map.current?.setCameraPosition({ target: toCoordinates(region), zoom: getZoom(region) }),
            takeSnapshot: async () => {
              const picture = await map.current?.takeSnapshot()
              return picture ? `data:image/png;base64,${picture}` : ''
            },
          }
        : null,
    [isReady],
  )

  function settle({ target: point, zoom }: { target: Coordinates; zoom?: number }) {
    onChangeLocation(toCoordinates(point))
    const next = getSpan(zoom)
    // Storing the span renders this component again, but the camera leaves it out of its
    // dependencies and stays the same object.
    if (Math.abs(next.latitudeDelta - span.latitudeDelta) > SMALLEST_CHANGE) setSpan(next)
  }

  return (
    <View style={styles.fill}>
      {isReady && (
        <HuaweiMap
          ref={map}
          mapType={isFromAbove ? 'terrain' : 'normal'}
          camera={camera}
          animationDuration={500}
          gesturesEnabled
          onReady={() => setMapLoaded(true)}
          onCameraMove={({ target }) => onMoving(target)}
          onCameraIdle={settle}
          style={[styles.fill, !isDelivery && styles.behindCards]}
        >
          {markers}
        </HuaweiMap>
      )}
      {captures}
      <MapOverlays {...props} isFromAbove={isFromAbove} onChangeKind={setIsFromAbove} />
    </View>
  )
}
