import { useEffect, useRef } from 'react'

/** Takes the step each time the connection returns. */
export function useReconnection(isConnected: boolean, step: () => void) {
  const wasConnected = useRef(isConnected)
  useEffect(() => {
    if (isConnected && !wasConnected.current) step()
    wasConnected.current = isConnected
    // eslint-disable-next-line react-hooks/exhaustive-deps -- once for each return
  }, [isConnected])
}
