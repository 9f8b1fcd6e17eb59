import { useEffect, useRef } from 'react'
import { useDispatch } from 'react-redux'
import { useBranchInformation } from '../../../hooks/useBranchInformation'
import { useWatchGPSPermissions } from '../../../hooks/useWatchGPSPermissions'
import { onAppStateChange } from '../../../platform/appState'
import { getOpenRoutes, navigate } from '../../../platform/navigation'
import { position } from '../../../platform/position'
import { handleCurbsideOrderFlow, handleInStoreOrderFlow } from '../../../state/locationRequests'
import { readBranchCode } from '../../../utils/branchCodes'
import type { CodeFlow } from '../../../utils/orderChannels'

const begin: Record<CodeFlow, typeof handleInStoreOrderFlow | typeof handleCurbsideOrderFlow> = {
  in_store_order: handleInStoreOrderFlow,
  curbside: handleCurbsideOrderFlow,
}

/** A customer who has gone elsewhere meanwhile isn't called back. At the scanner again, the code is read anew. */
const isShown = () => ['QrCodeScanner', 'ScannerPermissions'].includes(getOpenRoutes().at(-1) ?? '')

/** Begins the order that a code stands for, once for each time it is scanned. */
export function useHandOver(scanned: string | undefined) {
  const dispatch = useDispatch()
  const { gpsEnabled, fetchLocationWithPermission } = useWatchGPSPermissions(false)
  const code = scanned === undefined ? undefined : readBranchCode(scanned)
  const branch = useBranchInformation(code?.branchId, !!code)
  const isLocationNeeded = !!code && !gpsEnabled

  // The branch is asked for again whenever the app returns: the order would begin anew.
  const handedOver = useRef<string>(undefined)
  useEffect(() => {
    if (!scanned) handedOver.current = undefined
  }, [scanned])

  const askForPosition = useRef(fetchLocationWithPermission)
  useEffect(() => {
    askForPosition.current = fetchLocationWithPermission
  })
  useEffect(() => {
    if (!isLocationNeeded) return
    navigate('ScannerPermissions', { featureName: 'gps', grantPermission: () => askForPosition.current(true) })
    // The customer may come back from the phone's settings.
    return onAppStateChange(state => {
      if (state === 'active') void position.hasPermission().then(isAllowed => isAllowed && askForPosition.current())
    })
  }, [isLocationNeeded])

  useEffect(() => {
    if (isLocationNeeded || !code || !branch || branch.id !== code.branchId || handedOver.current === scanned) return
    if (!isShown()) return
    handedOver.current = scanned
    dispatch(begin[code.flow](branch))
  }, [branch, code, dispatch, isLocationNeeded, scanned])
}
