import { useIsFocused } from '@react-navigation/native'
import type { StackScreenProps } from '@react-navigation/stack'
import { useCallback, useEffect, useRef, useState } from 'react'
import { onAppStateChange } from '../../../platform/appState'
import { getCameraPermission, requestCameraPermission } from '../../../platform/camera'
import type { CameraPermission } from '../../../platform/camera.types'
import { openSettings } from '../../../platform/links'
import { getOpenRoutes, goBack, navigate } from '../../../platform/navigation'
import type { RootRoutes } from '../../../types/routes'
import { ScannerCamera } from './ScannerCamera'

/** Reads the code at the counter or the parking bay, and begins an order there. */
export function QrCodeScanner({ route }: StackScreenProps<RootRoutes, 'QrCodeScanner'>) {
  const isEnabled = useCameraPermission(route.params.cameraPermissionStatus)
  return isEnabled ? <ScannerCamera /> : null
}

/** Asks for the permission where it is missing. A customer who comes back without having given it wants to leave. */
function useCameraPermission(answer: string) {
  const isFocused = useIsFocused()
  const [isEnabled, setIsEnabled] = useState(answer === 'granted')
  const hasAsked = useRef(false)

  /** Goes on to the camera once it is allowed, and gives whether it is. */
  const hear = useCallback((permission: CameraPermission) => {
    if (permission !== 'granted') return false
    setIsEnabled(true)
    if (getOpenRoutes().at(-1) === 'ScannerPermissions') goBack()
    return true
  }, [])

  useEffect(() => {
    if (isEnabled || !isFocused) return
    let isGone = false
    const grantPermission = async () => {
      const canAsk = (await getCameraPermission()) === 'not-determined'
      // After "Only this time" Android says that it can't ask, and does. A phone that really can't answers at once.
      if (!hear(await requestCameraPermission()) && !canAsk) await openSettings()
    }
    void getCameraPermission().then(permission => {
      if (isGone || hear(permission)) return
      if (hasAsked.current) return goBack()
      hasAsked.current = true
      navigate('ScannerPermissions', { featureName: 'camera', grantPermission: () => void grantPermission() })
    })
    return () => {
      isGone = true
    }
  }, [hear, isEnabled, isFocused])

  // The customer may come back from the phone's settings.
  useEffect(() => {
    if (isEnabled) return
    return onAppStateChange(state => {
      if (state === 'active') void getCameraPermission().then(hear)
    })
  }, [hear, isEnabled])

  return isEnabled
}
