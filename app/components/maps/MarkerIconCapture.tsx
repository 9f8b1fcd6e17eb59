import { useEffect, useRef, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { captureView } from '../../platform/capture'
import { MARKER_SIZE } from './markerViews'

type Props = {
  children: ReactNode
  /** Gets the address of the picture, or nothing when there is none. */
  onCapture: (address?: string) => void
  locationId: string
  isAvailable: boolean
}

/** Until the drawing is on the screen, in milliseconds. */
const DRAWING_TIME = 100

/** Huawei's maps take pictures for markers: draws one out of sight and photographs it. */
export function MarkerIconCapture({ children, onCapture, locationId, isAvailable }: Props) {
  const drawing = useRef<View>(null)
  useEffect(() => {
    let isOver = false
    const report = (address?: string) => isOver || onCapture(address)
    const size = { width: MARKER_SIZE, height: MARKER_SIZE }
    const timer = setTimeout(() => {
      captureView(drawing, size).then(report, () => report())
    }, DRAWING_TIME)
    return () => {
      isOver = true
      clearTimeout(timer)
    }
  }, [onCapture, locationId, isAvailable])
  return (
    <View ref={drawing} collapsable={false} aria-hidden style={styles.outOfSight}>
      {children}
    </View>
  )
}

const styles = StyleSheet.create({
  outOfSight: {
    position: 'absolute',
    start: -2 * MARKER_SIZE,
    width: MARKER_SIZE,
    height: MARKER_SIZE,
    // The middle of the picture stands on the place.
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
})
