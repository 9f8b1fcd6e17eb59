import { createContext } from 'react'
import type { Coordinates } from '../types/location'

/**
 * `onCalledOff` is told in place of the callback when the screen is left or another picture is asked for. `isShown`: the
 * map stands there already, and is photographed at once.
 */
export type TakePicture = (
  point: Coordinates,
  callback: (uri: string) => void,
  onCalledOff?: () => void,
  isShown?: boolean,
) => void

/** Lent by the location screen to the cards below its map: takes a picture of the map at a point. */
export const RegionContext = createContext<{ getMapSnapshot?: TakePicture }>({})
