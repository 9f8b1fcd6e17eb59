import { CameraView } from 'expo-camera'
import type { CodeScannerProps } from './camera.types'

/** The back camera, reading QR codes. */
export const CodeScanner = ({ label, isActive, onReady, onError, onCode, style }: CodeScannerProps) => (
  <CameraView
    accessibilityLabel={label}
    facing="back"
    active={isActive}
    barcodeScannerSettings={{ barcodeTypes: ['qr'] }}
    onCameraReady={onReady}
    onMountError={({ message }) => onError(message)}
    onBarcodeScanned={isActive ? ({ data }) => onCode(data) : undefined}
    style={style}
  />
)
