import { createContext } from 'react'
import type { Coordinates } from '../types/location'

/** Lent by the location screen to the cards below its map: takes a picture of the map at a point. */
export const RegionContext = createContext<{
  getMapSnapshot?: (point: Coordinates, callback: (uri: string) => void) => void
}>({})
