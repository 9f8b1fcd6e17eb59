import type { RefObject } from 'react'
import type { MapHandle } from '../platform/MapView.types'
import type { MapRegion } from '../types/location'
import { screenWidth } from './layoutSizes'

/** Until the map has moved and drawn the place, in milliseconds. */
const SETTLING_TIME = 800

/** What a map must be able to do for it. */
export type SnapshotMap = Pick<MapHandle, 'animateToRegion' | 'takeSnapshot'>

type Snapshot = MapRegion & {
  mapviewRef: RefObject<SnapshotMap | null>
  /** Gets the picture's address, an empty one where there is no picture: the customer must be able to go on. */
  callback: (uri: string) => void
}

/** Moves the map to the region and takes a square picture. Returns the way to call it off. */
export function takeMapSnapshot({ mapviewRef, callback, ...region }: Snapshot) {
  if (!mapviewRef.current) return undefined
  try {
    mapviewRef.current.animateToRegion(region, SETTLING_TIME / 2)
  } catch {
    return undefined
  }
  let isCalledOff = false
  const timer = setTimeout(() => {
    const size = { width: screenWidth, height: screenWidth }
    const picture = mapviewRef.current?.takeSnapshot({ ...size, region }) ?? Promise.resolve('')
    void picture.catch(() => '').then(uri => isCalledOff || callback(uri))
  }, SETTLING_TIME)
  return () => {
    isCalledOff = true
    clearTimeout(timer)
  }
}
