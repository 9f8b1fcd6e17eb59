import { crashList } from './crashList'

export { createCrashEnhancer } from './crashTrail'
export const { wrapApp, reportError, trackNavigation } = crashList

if (typeof window !== 'undefined') {
  window.addEventListener('error', ({ error }) => reportError(error))
  window.addEventListener('unhandledrejection', ({ reason }) => reportError(reason))
}
