import { CameraView } from 'expo-camera'
import { useEffect, useRef } from 'react'
import { Platform } from 'react-native'
import type { CodeScannerProps } from './camera.types'

/** The back camera, reading QR codes. */
export function CodeScanner({ label, isActive, onReady, onError, onCode, style }: CodeScannerProps) {
  const camera = useRef<CameraView>(null)
  const wasPaused = useRef(false)

  // Android knows no `active`: its camera would go on below another screen.
  useEffect(() => {
    const view = camera.current
    if (Platform.OS !== 'android' || !isActive || !view) return
    if (wasPaused.current) void view.resumePreview()
    return () => {
      wasPaused.current = true
      void view.pausePreview()
    }
  }, [isActive])

  return (
    <CameraView
      ref={camera}
      accessibilityLabel={label}
      facing="back"
      active={isActive}
      barcodeScannerSettings={{ barcodeTypes: ['qr'] }}
      onCameraReady={onReady}
      onMountError={({ message }) => onError(message)}
      // Always there: Android starts the camera anew whenever reading is switched on or off.
      onBarcodeScanned={({ data }) => {
        if (isActive) onCode(data)
      }}
      style={style}
    />
  )
}
