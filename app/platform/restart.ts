import { reloadAppAsync } from 'expo'

/** Starts the app anew; only what is stored on the device stays. */
export const restartApp = () => reloadAppAsync()
