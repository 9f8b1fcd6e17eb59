/** A browser has no key store of its own. */
export { storage as secrets } from './storage'
