import type { Coordinates, MapRegion } from '../types/location'
import type { MapInsets } from './MapView.types'

/** The whole world as a square of side 1, the way web maps lay it out: x grows eastwards, y southwards. */
export type WorldPoint = { x: number; y: number }

export const toWorld = ({ latitude, longitude }: Coordinates): WorldPoint => ({
  x: (longitude + 180) / 360,
  y: (1 - Math.asinh(Math.tan((latitude * Math.PI) / 180)) / Math.PI) / 2,
})

const fromWorld = ({ x, y }: WorldPoint): Coordinates => ({
  latitude: (Math.atan(Math.sinh(Math.PI * (1 - 2 * y))) * 180) / Math.PI,
  longitude: x * 360 - 180,
})

export const TILE = 256

export const getCorners = ({ latitude, longitude, latitudeDelta, longitudeDelta }: MapRegion): Coordinates[] => [
  { latitude: latitude - latitudeDelta / 2, longitude: longitude - longitudeDelta / 2 },
  { latitude: latitude + latitudeDelta / 2, longitude: longitude + longitudeDelta / 2 },
]

type Size = { width: number; height: number }

/** The middle and the zoom that show all places within the insets. */
export function fitCamera(places: Coordinates[], { width, height }: Size, inset: MapInsets) {
  const points = places.map(toWorld)
  const [west, east] = getEnds(points.map(({ x }) => x))
  const [north, south] = getEnds(points.map(({ y }) => y))
  const free = {
    width: Math.max(1, width - inset.left - inset.right),
    height: Math.max(1, height - inset.top - inset.bottom),
  }
  // One place alone has no extent: the closest zoom limits it.
  const scale = Math.min(free.width / (east - west), free.height / (south - north)) / TILE
  const zoom = Math.min(MAX_ZOOM, Math.max(MIN_ZOOM, Math.log2(scale)))
  const side = TILE * 2 ** zoom
  const middle = fromWorld({
    x: (west + east) / 2 + (inset.right - inset.left) / 2 / side,
    y: (north + south) / 2 + (inset.bottom - inset.top) / 2 / side,
  })
  return { middle, zoom }
}

/** The region that shows all places within the insets of a map of that size. */
export function getRegionAround(places: Coordinates[], size: Size, inset: MapInsets): MapRegion {
  const { middle, zoom } = fitCamera(places, size, inset)
  const side = TILE * 2 ** zoom
  const { x, y } = toWorld(middle)
  const { latitude: north } = fromWorld({ x, y: y - size.height / 2 / side })
  const { latitude: south } = fromWorld({ x, y: y + size.height / 2 / side })
  return {
    latitude: (north + south) / 2,
    longitude: middle.longitude,
    latitudeDelta: north - south,
    longitudeDelta: (360 * size.width) / side,
  }
}

export const MIN_ZOOM = 6
export const MAX_ZOOM = 19

/** How far an arrow key moves the map, in pixels. */
const STEP = 50

const steps: Record<string, [x: number, y: number] | undefined> = {
  ArrowLeft: [-STEP, 0],
  ArrowRight: [STEP, 0],
  ArrowUp: [0, -STEP],
  ArrowDown: [0, STEP],
}

type Camera = ReturnType<typeof fitCamera>

/** Where the key leads to; nothing for those that move no map. */
export function followKey({ middle, zoom }: Camera, key: string): Camera | undefined {
  if (key === '+') return { middle, zoom: Math.min(MAX_ZOOM, zoom + 1) }
  if (key === '-') return { middle, zoom: Math.max(MIN_ZOOM, zoom - 1) }
  const step = steps[key]
  if (!step) return undefined
  const side = TILE * 2 ** zoom
  const { x, y } = toWorld(middle)
  return { middle: fromWorld({ x: x + step[0] / side, y: y + step[1] / side }), zoom }
}

const getEnds = (values: number[]): [number, number] => [Math.min(...values), Math.max(...values)]
