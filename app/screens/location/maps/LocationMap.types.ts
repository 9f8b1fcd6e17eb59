import type { RefObject } from 'react'
import type { Coordinates, SavedDeliveryLocation } from '../../../types/location'
import type { OrderFlow } from '../../../types/orders'
import type { SnapshotMap } from '../../../utils/mapSnapshot'

export type LocationMapProps = {
  /** Filled while there is a map to move and to photograph. */
  mapRef: RefObject<SnapshotMap | null>
  orderingFlow: OrderFlow
  /** Told the middle of the map while it moves. */
  onMoving: (point: Coordinates) => void
  /** Told the middle of the map after every move. */
  onChangeLocation: (point: Coordinates) => void
  /** Asks for the position; told when the phone has answered. */
  requestGPSPermission: (onEnd: () => void) => void
  /** Leads to the list of all branches. */
  onManualSearch: () => void
  /** Moves the map to where the customer is. */
  onLocate: () => void
  /** Where the map starts. */
  customerLocation: Coordinates
  userShouldSeeSavedLocations: boolean
  savedLocations: SavedDeliveryLocation[]
  setMapLoaded: (isLoaded: boolean) => void
}
