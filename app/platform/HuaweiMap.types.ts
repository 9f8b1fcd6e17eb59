import type { ReactNode, Ref } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import type { Coordinates } from '../types/location'

export type HuaweiCamera = { target: Coordinates; zoom: number }

export type HuaweiMapHandle = {
  /** Moves there in the map's own time. */
  setCameraPosition: (camera: HuaweiCamera) => Promise<void>
  /** A PNG in base64, or nothing. */
  takeSnapshot: () => Promise<string | null>
}

export type HuaweiMapProps = {
  ref?: Ref<HuaweiMapHandle>
  mapType?: 'normal' | 'terrain'
  camera: HuaweiCamera
  /** How long a change of `camera` takes, in milliseconds. */
  animationDuration?: number
  gesturesEnabled?: boolean
  onReady?: () => void
  /** Again and again while it moves. */
  onCameraMove?: (camera: { target: Coordinates }) => void
  /** After each move; the zoom isn't always told. */
  onCameraIdle?: (camera: { target: Coordinates; zoom?: number }) => void
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

export type HuaweiMarkerProps = {
  coordinate: Coordinates
  /** The address of a picture: this map takes no views. Its middle stands on the place. */
  icon: string
  onPress?: () => void
}
