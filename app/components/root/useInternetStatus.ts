import { useEffect, useState } from 'react'
import { onConnectivityChange } from '../../platform/connectivity'

/** True until the phone says otherwise. */
export function useInternetStatus() {
  const [isConnected, setIsConnected] = useState(true)
  useEffect(() => onConnectivityChange(setIsConnected), [])
  return isConnected
}
