import type { StyleProp, ViewStyle } from 'react-native'

export type CameraPermission = 'granted' | 'denied' | 'not-determined'

export type CodeScannerProps = {
  /** What the camera is for, for those who can't see it. */
  label: string
  /** A paused camera keeps its picture and reads nothing. */
  isActive: boolean
  onReady: () => void
  onError: (message: string) => void
  /** Only browsers have no camera, or keep it from the page. */
  onMissing: (why: 'absent' | 'refused') => void
  /** The text of each QR code, again and again while the camera sees it. */
  onCode: (text: string) => void
  style?: StyleProp<ViewStyle>
}
