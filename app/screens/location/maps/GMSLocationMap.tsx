/*
 * Draws the places of useMapPlaces on Google's map and turns it when the customer's position or
 * the marked place changes. Two effects share that work: one follows the position while no place
 * gives a middle, the other follows the marked place. Both wait until the map has reported that it
 * is ready. Moves by hand go the other way, through settle to the screen and, for pickup, into the
 * span kept in LocationContext.
 */
import { memo, useCallback, useContext, useEffect, useState } from 'react'
import { View, type GestureResponderEvent } from 'react-native'
import { LocationMarker, SelectedLocationMarker } from '../../../components/maps/LocationMarkers'
import { useTranslateText } from '../../../contexts/locale'
import { LocationContext } from '../../../contexts/location'
import { MapView } from '../../../platform/MapView'
import type { MapRegion } from '../../../types/location'
import { toCoordinates } from '../../../utils/location'
import type { SnapshotMap } from '../../../utils/mapSnapshot'
import { goesToAddress } from '../../../utils/orderChannels'
import type { LocationMapProps } from './LocationMap.types'
import { locationMapStyles as styles } from './locationMapStyles'
import { MapOverlays } from './MapOverlays'
import { useMapPlaces, type MapPlaces } from './useMapPlaces'

/** How long the map takes to turn to another place, in milliseconds. */
const TURN = 500

type OtherMarkerProps = MapPlaces['others'][number] & { onPress: (index: number) => void }

/**
 * memo holds only while place, index and onPress stay the same objects, which is why useMapPlaces
 * keeps its entries and its mark function stable. The arrow made in here doesn't count, as it is
 * no prop of this component.
 */
const OtherMarker = memo(function OtherMarker({ place, index, onPress }: OtherMarkerProps) {
  return <LocationMarker location={place} onPress={() => onPress(index)} />
})

/** The map on phones with Google's services, and in a browser. */
export function GMSLocationMap(props: LocationMapProps) {
  const { mapRef, orderingFlow, onMoving, onChangeLocation, customerLocation, setMapLoaded } = props
  const { userShouldSeeSavedLocations } = props
  const { deliveryDelta, pickupDelta, setPickupDelta } = useContext(LocationContext)
  const { t } = useTranslateText()
  const isDelivery = goesToAddress(orderingFlow)
  const span = isDelivery ? deliveryDelta : pickupDelta
  const { others, marked, centre, mark } = useMapPlaces(props)
  const [kind, setKind] = useState<'standard' | 'hybrid'>('standard')
  const [isLaidOut, setIsLaidOut] = useState(false)
  // Two fingers zoom, but leave the point under the pin.
  const [canPan, setCanPan] = useState(true)

  // A ref function that changed with each render would be called with null and then with the map
  // again each time. void keeps the assigned map from being returned, since React takes a returned
  // value for a cleanup.
  const keepMap = useCallback((map: SnapshotMap | null) => void (mapRef.current = map), [mapRef])

  const { latitude, longitude } = customerLocation
  // The span is left out of the dependencies on purpose: settle stores a new one after a pinch,
  // and the map would then jump back to the customer's position.
  useEffect(() => {
    // Branches and saved places have a middle of their own.
    if (isLaidOut && !centre && !userShouldSeeSavedLocations)
      mapRef.current?.animateToRegion({ latitude, longitude, ...span }, TURN)
    // eslint-disable-next-line react-hooks/exhaustive-deps -- the customer's own moves and zooms stay
  }, [isLaidOut, latitude, longitude, isDelivery])

  // Compared by id and coordinates, because the marked object is made anew whenever its branch is,
  // even if nothing in it has moved.
  useEffect(() => {
    if (isLaidOut && centre) mapRef.current?.animateToRegion({ ...toCoordinates(centre), ...span }, TURN)
    // eslint-disable-next-line react-hooks/exhaustive-deps -- only another place turns the map, not a list that came anew
  }, [isLaidOut, marked?.id, marked?.latitude, marked?.longitude])

  // Taking out the two deltas leaves the coordinates in point. Only pickup keeps its zoom here;
  // the delivery span is read but not written.
  function settle({ latitudeDelta, longitudeDelta, ...point }: MapRegion) {
    onChangeLocation(toCoordinates(point))
    if (!isDelivery) setPickupDelta({ latitudeDelta, longitudeDelta })
  }
  // The first call lets the two effects run, the second tells the screen.
  const show = () => {
    setIsLaidOut(true)
    setMapLoaded(true)
  }
  // touches counts the fingers still on the glass: a second finger makes 2 and stops panning,
  // lifting it leaves 1 and allows it again.
  const countFingers = ({ nativeEvent }: GestureResponderEvent) => setCanPan(nativeEvent.touches.length < 2)
  // A marked saved place is the start at once. For pickup the map starts at the customer and the
  // effect above then turns it to the branches.
  const start = isDelivery && marked ? marked : customerLocation

  return (
    <View style={styles.fill} onTouchStart={countFingers} onTouchEnd={countFingers} onTouchCancel={countFingers}>
      <MapView
        ref={keepMap}
        initialRegion={{ ...toCoordinates(start), ...span }}
        kind={kind}
        canPan={canPan}
        showsCustomer
        label={isDelivery ? t('labels.map') : undefined}
        onReady={show}
        onMoving={onMoving}
        onSettled={settle}
        style={!isDelivery && styles.behindCards}
      >
        {others.map(({ place, index }) => (
          <OtherMarker key={place.id} place={place} index={index} onPress={mark} />
        ))}
        {marked && <SelectedLocationMarker location={marked} />}
      </MapView>
      <MapOverlays
        {...props}
        isFromAbove={kind === 'hybrid'}
        onChangeKind={above => setKind(above ? 'hybrid' : 'standard')}
      />
    </View>
  )
}
