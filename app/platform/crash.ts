import { captureException, init, reactNavigationIntegration, wrap, type Breadcrumb } from '@sentry/react-native'
import { crashList } from './crashList'
import { getCrashTrail } from './crashTrail'
import { settings } from './settings'

export { createCrashEnhancer } from './crashTrail'

/** Addresses of requests hold telephone numbers and payment sessions. */
const isHarmless = ({ category = '' }: Breadcrumb) => !['xhr', 'fetch', 'http', 'console'].includes(category)

/** By its names alone, so that the large kit is loaded only here. */
function startSentry(): typeof crashList {
  const screens = reactNavigationIntegration()
  init({
    dsn: settings.CRASH_REPORTS_DSN,
    environment: settings.ENV_NAME,
    integrations: [screens],
    beforeBreadcrumb: crumb => (isHarmless(crumb) ? crumb : null),
    beforeSend: (event, hint) => {
      const trail = { filename: 'store.json', data: JSON.stringify(getCrashTrail()) }
      hint.attachments = [...(hint.attachments ?? []), trail]
      // The phone's half of the kit adds what it has noted itself, and iPhones note every request.
      return { ...event, breadcrumbs: event.breadcrumbs?.filter(isHarmless) }
    },
  })
  return {
    wrapApp: wrap,
    reportError: error => void captureException(error),
    trackNavigation: container => screens.registerNavigationContainer(container),
  }
}

const isOn = settings.ENV_NAME !== 'development' && Boolean(settings.CRASH_REPORTS_DSN)

export const {
  /** Stands around the root component. */
  wrapApp,
  reportError,
  /** Notes each change of the screen; given the navigation container once it is ready. */
  trackNavigation,
} = isOn ? startSentry() : crashList
