import { createContext } from 'react'
import type { MapSpan } from '../types/location'
import type { RouteName } from '../types/routes'

export type LocationChoice = {
  /** What the maps of the location screens show around their centre. */
  deliveryDelta: MapSpan
  setDeliveryDelta: (span: MapSpan) => void
  pickupDelta: MapSpan
  setPickupDelta: (span: MapSpan) => void
  /** The phone has given a position since the app started, and no refusal came after it. */
  gpsEnabled: boolean
  setGpsEnabled: (enabled: boolean) => void
  /** Where to go on to after a location is chosen. */
  replaceTo: RouteName | ''
  setReplaceTo: (route: RouteName | '') => void
}

const noSpan: MapSpan = { latitudeDelta: 0, longitudeDelta: 0 }
const ignore = () => undefined

export const LocationContext = createContext<LocationChoice>({
  deliveryDelta: noSpan,
  setDeliveryDelta: ignore,
  pickupDelta: noSpan,
  setPickupDelta: ignore,
  gpsEnabled: false,
  setGpsEnabled: ignore,
  replaceTo: '',
  setReplaceTo: ignore,
})
