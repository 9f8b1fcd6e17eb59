import type { Analytics } from './analytics.types'
import { requireFirebase } from './firebase'

const load = async () => {
  requireFirebase()
  const service = await import('@react-native-firebase/analytics')
  return { ...service, instance: service.getAnalytics() }
}
let loading: ReturnType<typeof load> | undefined

/** Events are never worth an error: in a build without the service's files, or when one can't be sent, it is lost. */
function send(task: (service: Awaited<ReturnType<typeof load>>) => void | Promise<void>) {
  loading ??= load()
  loading.then(task).catch(() => undefined)
}

export const analytics: Analytics = {
  logEvent: (name, parameters) => send(({ logEvent, instance }) => logEvent(instance, name, parameters)),
  setUserId: id => send(({ setUserId, instance }) => setUserId(instance, id)),
  setUserProperties: properties => send(({ setUserProperties, instance }) => setUserProperties(instance, properties)),
}
