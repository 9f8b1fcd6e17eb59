import { useIsFocused } from '@react-navigation/native'
import type { StackScreenProps } from '@react-navigation/stack'
import { useEffect, useRef, useState } from 'react'
import { getCameraPermission } from '../../../platform/camera'
import { openSettings } from '../../../platform/links'
import { goBack, navigate } from '../../../platform/navigation'
import type { RootRoutes } from '../../../types/routes'
import { ScannerCamera } from './ScannerCamera'

/** Reads the code at the counter or the parking bay, and begins an order there. */
export function QrCodeScanner({ route }: StackScreenProps<RootRoutes, 'QrCodeScanner'>) {
  const isEnabled = useCameraPermission(route.params.cameraPermissionStatus)
  return isEnabled ? <ScannerCamera /> : null
}

/** Without the permission the customer is asked for it; who comes back without having given it wants to leave. */
function useCameraPermission(answer: string) {
  const isFocused = useIsFocused()
  const [isEnabled, setIsEnabled] = useState(answer === 'granted')
  const hasAsked = useRef(false)

  useEffect(() => {
    if (isEnabled || !isFocused) return
    let isGone = false
    const check = async () => {
      const isGranted = (await getCameraPermission()) === 'granted'
      if (isGranted) setIsEnabled(true)
      return isGranted
    }
    void check().then(isGranted => {
      if (isGranted || isGone) return
      if (hasAsked.current) return goBack()
      hasAsked.current = true
      const grantPermission = async () => {
        if (!(await check())) await openSettings()
      }
      navigate('ScannerPermissions', { featureName: 'camera', grantPermission: () => void grantPermission() })
    })
    return () => {
      isGone = true
    }
  }, [isEnabled, isFocused])

  return isEnabled
}
