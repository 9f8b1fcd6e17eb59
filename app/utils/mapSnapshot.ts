import type { RefObject } from 'react'
import type { MapHandle } from '../platform/MapView.types'
import type { MapRegion } from '../types/location'
import { screenWidth } from './layoutSizes'

/** Until the map has moved and drawn the place, in milliseconds. */
const SETTLING_TIME = 800
/** A map that can't draw may never give its picture. */
const PATIENCE = 2000

/** What a map must be able to do for it. */
export type SnapshotMap = Pick<MapHandle, 'animateToRegion' | 'takeSnapshot'>

type Snapshot = MapRegion & {
  mapviewRef: RefObject<SnapshotMap | null>
  /** The map stands there already: it is photographed as it is, at once. */
  isShown?: boolean
  /** Gets the picture's address, an empty one where there is no picture: the customer must be able to go on. */
  callback: (uri: string) => void
}

/** Moves the map to the region and takes a square picture. Returns the way to call it off. */
export function takeMapSnapshot({ mapviewRef, isShown = false, callback, ...region }: Snapshot) {
  if (!mapviewRef.current) return undefined
  try {
    if (!isShown) mapviewRef.current.animateToRegion(region, SETTLING_TIME / 2)
  } catch {
    return undefined
  }
  let timer: ReturnType<typeof setTimeout>
  let isOver = false
  const finish = (uri: string) => {
    if (!isOver) callback(uri)
    stop()
  }
  const stop = () => {
    isOver = true
    clearTimeout(timer)
  }
  const photograph = () => {
    timer = setTimeout(finish, PATIENCE, '')
    const size = { width: screenWidth, height: screenWidth }
    const picture =
      mapviewRef.current?.takeSnapshot({ ...size, region: isShown ? undefined : region }) ?? Promise.resolve('')
    picture.then(finish, () => finish(''))
  }
  if (isShown) photograph()
  else timer = setTimeout(photograph, SETTLING_TIME)
  return stop
}
