import { TurboModuleRegistry } from 'react-native'

/**
 * To be asked before any of its packages is loaded. An iPhone build without Google's files lacks their native half;
 * they notice that while they load, and what fails in loading ends the app, even if it is caught.
 */
export function requireFirebase() {
  if (!TurboModuleRegistry.get('NativeRNFBTurboApp')) throw new Error('This build has no Firebase')
}
