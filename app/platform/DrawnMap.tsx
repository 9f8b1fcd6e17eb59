import { Map as TileMap } from 'pigeon-maps'
import { useEffect, useImperativeHandle, useMemo, useState, type ReactNode } from 'react'
import { StyleSheet, View, type LayoutChangeEvent } from 'react-native'
import type { Coordinates, Position } from '../types/location'
import { DrawnMarker, MarkerContext } from './DrawnMarker'
import type { MapViewProps } from './MapView.types'
import { fitCamera, followKey, getCorners, MAX_ZOOM, MIN_ZOOM, TILE, toWorld } from './mercator'
import { position } from './position'
import { drawStreets, drawTile, toAddress } from './streets'

const NO_INSETS = { top: 0, bottom: 0, left: 0, right: 0 }

type Size = { width: number; height: number }

/** The browser's map. Panning and zooming can't be told apart here, so `canPan` changes nothing. */
export function DrawnMap(props: Omit<MapViewProps, 'style'>) {
  const [size, setSize] = useState<Size>()
  // Below another screen the map has no size: it keeps its own, and with it the place that it shows.
  const measure = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    if (layout.width && layout.height) setSize(layout)
  }
  return (
    <View style={styles.fill} onLayout={measure}>
      {size && <SizedMap {...props} size={size} />}
    </View>
  )
}

function SizedMap({
  ref,
  size,
  initialRegion,
  kind = 'standard',
  isStill = false,
  showsCustomer = false,
  label,
  onReady,
  onMoving,
  onSettled,
  children,
}: Omit<MapViewProps, 'style'> & { size: Size }) {
  const places = useMemo(() => new Map<string, Coordinates>(), [])
  const [camera, setCamera] = useState(() => fitCamera(getCorners(initialRegion), size, NO_INSETS))

  useImperativeHandle(
    ref,
    () => ({
      animateToRegion: region => setCamera(fitCamera(getCorners(region), size, NO_INSETS)),
      fitToMarkers: (ids, insets) => {
        const found = ids.flatMap(id => places.get(id) ?? [])
        if (found.length > 0) setCamera(fitCamera(found, size, insets))
      },
      takeSnapshot: async ({ region, ...picture }) => {
        const { middle, zoom } = region ? fitCamera(getCorners(region), picture, NO_INSETS) : camera
        const side = TILE * 2 ** zoom
        const { x, y } = toWorld(middle)
        const corner = { x: x - picture.width / 2 / side, y: y - picture.height / 2 / side }
        return toAddress(drawStreets({ corner, side, ...picture }, kind))
      },
    }),
    [size, places, camera, kind],
  )

  const hearKey = (event: KeyboardEvent) => {
    // With these the key is the browser's own: it zooms the page, or goes back.
    if (event.ctrlKey || event.metaKey || event.altKey) return
    const next = followKey(camera, event.key)
    if (!next) return
    event.preventDefault()
    setCamera(next)
  }
  const map = (
    <TileMap
      provider={(x, y, zoom) => drawTile(x, y, zoom, kind)}
      key={kind}
      center={[camera.middle.latitude, camera.middle.longitude]}
      zoom={camera.zoom}
      minZoom={MIN_ZOOM}
      maxZoom={MAX_ZOOM}
      zoomSnap={false}
      attribution={false}
      mouseEvents={!isStill}
      touchEvents={!isStill}
      onBoundsChanged={({ center: [latitude, longitude], zoom, bounds: { ne, sw }, initial }) => {
        setCamera({ middle: { latitude, longitude }, zoom })
        if (initial) onReady?.()
        onSettled?.({ latitude, longitude, latitudeDelta: ne[0] - sw[0], longitudeDelta: ne[1] - sw[1] })
      }}
    >
      <Markers places={places} onMoving={onMoving}>
        {showsCustomer ? <Customer /> : null}
        {children}
      </Markers>
    </TileMap>
  )
  if (!label || isStill) return map
  return (
    <View role="application" aria-label={label} tabIndex={0} style={styles.fill} {...{ onKeyDown: hearKey }}>
      {map}
    </View>
  )
}

type MarkersProps = {
  places: Map<string, Coordinates>
  onMoving: MapViewProps['onMoving']
  children: ReactNode
  // Handed in by the map around it, which draws this anew with each step of a move.
  mapState?: Size
  latLngToPixel?: (place: [number, number]) => [number, number]
  pixelToLatLng?: (pixel: [number, number]) => [number, number]
}

function Markers({ places, onMoving, mapState, latLngToPixel, pixelToLatLng, children }: MarkersProps) {
  const [latitude, longitude] = (mapState && pixelToLatLng?.([mapState.width / 2, mapState.height / 2])) ?? []
  useEffect(() => {
    if (latitude !== undefined && longitude !== undefined) onMoving?.({ latitude, longitude })
    // eslint-disable-next-line react-hooks/exhaustive-deps -- only a move is told
  }, [latitude, longitude])

  const toPixel = ({ latitude, longitude }: Coordinates) => latLngToPixel?.([latitude, longitude]) ?? [0, 0]
  return (
    <div dir="ltr" style={{ position: 'absolute', inset: 0, pointerEvents: 'none' }}>
      <MarkerContext value={{ toPixel, places, size: mapState ?? { width: 0, height: 0 } }}>{children}</MarkerContext>
    </div>
  )
}

function Customer() {
  const [place, setPlace] = useState<Position>()
  useEffect(
    () => position.watch({ highAccuracy: true, distance: 5, interval: 5000 }, setPlace, () => setPlace(undefined)),
    [],
  )
  return place ? (
    <DrawnMarker id="customer" coordinate={place}>
      <View style={styles.customer} />
    </DrawnMarker>
  ) : null
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  customer: {
    width: 18,
    height: 18,
    borderRadius: 9,
    borderWidth: 3,
    borderColor: '#ffffff',
    backgroundColor: '#2077e7',
    boxShadow: '0 1px 5px rgba(0, 0, 0, 0.35)',
  },
})
