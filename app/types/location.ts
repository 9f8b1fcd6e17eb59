export type Coordinates = { latitude: number; longitude: number }

/** A position of the phone. Without `accuracy` it is a default point, not a measured one. */
export type Position = Coordinates & { accuracy?: number }

/** How much of the world a map shows, in degrees. */
export type MapSpan = { latitudeDelta: number; longitudeDelta: number }

export type MapRegion = Coordinates & MapSpan

/** The server's answer for a delivery point. */
export type DeliveryAvailability = {
  deliveryAreaId: number | null
  status: 'available' | 'unavailable' | 'no_open_branches'
  details: string
}

/** The chosen delivery point; `uri` is the picture of its map. */
export type DeliveryLocation = Coordinates & { uri?: string }

export type SavedDeliveryLocation = Coordinates & {
  id: number
  name: string
  buildingInfo: string
  additionalInfo: string
  floorNumber: number | null
  apartmentNumber: string
  uri?: string
}
