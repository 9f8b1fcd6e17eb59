import type { ReactNode, Ref } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import type { Coordinates, MapRegion } from '../types/location'

/** Points that stay free at each side. Maps don't mirror: left is left in every language. */
export type MapInsets = { top: number; bottom: number; left: number; right: number }

export type MapHandle = {
  animateToRegion: (region: MapRegion, milliseconds: number) => void
  /** Shows all markers with these ids at once. */
  fitToMarkers: (ids: string[], insets: MapInsets) => void
  /** The address of a picture of the region, or of what the map shows. */
  takeSnapshot: (picture: { width: number; height: number; region?: MapRegion }) => Promise<string>
}

export type MapViewProps = {
  ref?: Ref<MapHandle>
  initialRegion: MapRegion
  kind?: 'standard' | 'hybrid'
  /** A still map can't be moved, zoomed or turned. */
  isStill?: boolean
  /** Without it a map can still be zoomed. */
  canPan?: boolean
  /** With two fingers, on phones. */
  canTurn?: boolean
  showsCustomer?: boolean
  /** For a map on which a place is chosen: a browser's keyboard comes to it by this name, and moves it. */
  label?: string
  onReady?: () => void
  /** Told its middle while it moves, many times in a second. */
  onMoving?: (middle: Coordinates) => void
  /** After each move, the customer's or the app's own. */
  onSettled?: (region: MapRegion) => void
  style?: StyleProp<ViewStyle>
  /** `MapMarker`s, at any depth. */
  children?: ReactNode
}

export type MapMarkerProps = {
  id: string
  coordinate: Coordinates
  /** Read out in place of the drawing. */
  label?: string
  /** A drawing that changes after its first draw costs phones much: say so only when it does. */
  isMoving?: boolean
  /** Phones draw the southern one of two markers above the other. */
  isAbove?: boolean
  onPress?: () => void
  /** Its middle stands on the place. */
  children: ReactNode
}
