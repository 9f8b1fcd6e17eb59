import NetInfo from '@react-native-community/netinfo'

// Whether there is a connection is all we ask: no probing of outside addresses.
NetInfo.configure({ reachabilityShouldRun: () => false })

/** Hears at once and at each change whether the phone is connected. Returns the way to stop. */
export const onConnectivityChange = (listener: (isConnected: boolean) => void) =>
  NetInfo.addEventListener(({ isConnected }) => listener(isConnected !== false))

/** Takes the step each time a lost connection is back. Returns the way to stop. */
export function onReconnection(step: () => void) {
  let isLost = false
  return onConnectivityChange(isConnected => {
    if (isConnected && isLost) step()
    isLost = !isConnected
  })
}
